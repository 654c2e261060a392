/** Whether a press may be the second half of a double one. Phones don't tell: the time between both decides. */
export const isRepeated = (_event: unknown) => true
