// What the statistics show: examples, until the server has figures.
import { theme } from '@/ui'

const { blue3, red3 } = theme.colors.palettes

/** Tells the pools apart throughout; overtime is red as well. */
export const POOL_COLORS = { internal: blue3, external: red3 }

export type DemoTalent = {
  id: string
  name: string
  pool: keyof typeof POOL_COLORS
  working_hours: number
  overtime: number
}

export const TALENTS: DemoTalent[] = [
  { id: '1', name: 'Maja Lind', pool: 'internal', working_hours: 12, overtime: 8 },
  { id: '2', name: 'Nils Ahl', pool: 'external', working_hours: 5, overtime: 2 },
]

export type DemoProvider = { id: string; company_name: string; working_hours: number; overtime: number }

export const PROVIDERS: DemoProvider[] = [
  { id: '1', company_name: 'Norrvik Hospital', working_hours: 300, overtime: 250 },
  { id: '2', company_name: 'Osthamn Hospital', working_hours: 600, overtime: 300 },
]

/** `top` is where a bar's strip begins in the plot. */
export const BARS = [
  { label: 'Internal', value: 160, color: POOL_COLORS.internal, top: 0 },
  { label: 'External', value: 400, color: POOL_COLORS.external, top: 30 },
]
