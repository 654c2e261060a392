// Edits of lists whose records have an `_id`. Each answers a changed copy, to be written into the cache.
type Item = { _id: string }
type Entry<Each extends Item> = { pages?: { data: Each[]; total: number }[]; list?: Each[] }

export const addItemToList = <Each extends Item>(entry: Entry<Each> = { list: [] }, item: Each): Entry<Each> =>
  entry.list?.length ? { ...entry, list: [item, ...entry.list] } : entry

export function removeItemFromList<Each extends Item>(entry: Entry<Each> = { list: [] }, { _id }: Item): Entry<Each> {
  const withoutIt = (items: Each[]) => items.filter((each) => each._id !== _id)
  return {
    ...entry,
    pages: entry.pages?.map((page) => {
      const data = withoutIt(page.data)
      return data.length < page.data.length ? { ...page, data, total: Math.max(0, page.total - 1) } : page
    }),
    list: entry.list && withoutIt(entry.list),
  }
}

export function updateItemOnList<Each extends Item>(
  entry: Entry<Each> = { list: [] },
  changes: Partial<Each> & Item,
): Entry<Each> {
  const change = (items: Each[]) => items.map((each) => (each._id === changes._id ? { ...each, ...changes } : each))
  return {
    ...entry,
    pages: entry.pages?.map((page) => ({ ...page, data: change(page.data) })),
    list: entry.list && change(entry.list),
  }
}

/** What is no number comes back as it is. */
export const incrementCount = (count: unknown, step: number) => (typeof count === 'number' ? count + step : count)

/** So does what isn't above 0. */
export const decrementCount = (count: unknown, step: number) =>
  typeof count === 'number' && count > 0 ? count - step : count
