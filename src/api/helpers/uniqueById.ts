/** Each record once; the first of an id counts. */
export function uniqueById<Item extends { id: number }>(items: Item[]): Item[] {
  const byId = new Map<number, Item>()
  for (const item of items) if (!byId.has(item.id)) byId.set(item.id, item)
  return [...byId.values()]
}
