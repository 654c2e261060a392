/** Each record once; the first of an id counts. */
export function uniqueById<Item extends { id: number | string }>(items: Item[]): Item[] {
  const byId = new Map<number | string, Item>()
  for (const item of items) if (!byId.has(item.id)) byId.set(item.id, item)
  return [...byId.values()]
}
