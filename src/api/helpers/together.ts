type Reading = {
  data: unknown
  isLoading: boolean
  isFetching: boolean
  error: unknown
  refetch: () => Promise<{ error: unknown }>
}

const errorOf = (answers: readonly { error: unknown }[]) => answers.find(({ error }) => error)?.error ?? null

/** Several readings that are of use only together, as one. */
export const together = (...readings: Reading[]) => ({
  data: readings.every(({ data }) => data) || undefined,
  isLoading: readings.some(({ isLoading }) => isLoading),
  isFetching: readings.some(({ isFetching }) => isFetching),
  error: errorOf(readings),
  refetch: async () => ({ error: errorOf(await Promise.all(readings.map(({ refetch }) => refetch()))) }),
})

/** What can be edited: a query, or two that are `combined`. */
export type Editable<Data> = { data?: Data | null; readAnew: () => Promise<Data | null | undefined> }

/** What two queries tell, edited as one record. */
export const combined = <One, Other, Data>(
  one: Editable<One> & Reading,
  other: Editable<Other> & Reading,
  toData: (one: One, other: Other) => Data,
) => ({
  ...together(one, other),
  data: one.data && other.data ? toData(one.data, other.data) : null,
  async readAnew() {
    const [first, second] = await Promise.all([one.readAnew(), other.readAnew()])
    return first && second ? toData(first, second) : null
  },
})
