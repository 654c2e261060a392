// How lists and sheets write what they tell of a booking: `<Text {...FACT} text=".." />`.
export const TITLE = { size: 'size5', weight: 'bold', color: 'default' } as const
export const FACT = { size: 'size6', weight: 'semibold', color: 'light2' } as const
export const NOTE = { size: 'size7', weight: 'semibold', color: 'light2' } as const
