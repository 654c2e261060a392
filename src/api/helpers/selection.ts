// Choices held as a map from an item's key to the item, or to one of its fields.
type Selection<Value> = Readonly<Record<string, Value>>

function entryOf(item: object, keyField: string, valueField: string) {
  const fields = item as Record<string, unknown>
  return { key: String(fields[keyField]), value: valueField === 'item' ? item : fields[valueField] }
}

/** Chooses the item beside the others, or takes it out when it is chosen. */
export function handleMultipleItemsSelection<Item extends object, Value = Item>(
  item: Item,
  selection: Selection<Value>,
  keyField = 'id',
  valueField = 'item',
): Record<string, Value> {
  const { key, value } = entryOf(item, keyField, valueField)
  const { [key]: chosen, ...others } = selection
  return chosen ? others : { ...others, [key]: value as Value }
}

/** Chooses the item alone. Where keys stand for the items, choosing one again gives it up. */
export function handleSingleItemSelection<Item extends object, Value = Item>(
  item: Item,
  selection: Selection<Value>,
  keyField = 'id',
  valueField = 'item',
): Record<string, Value> {
  const { key, value } = entryOf(item, keyField, valueField)
  return selection[key] === (item as Record<string, unknown>)[keyField] ? {} : { [key]: value as Value }
}

/** The options of a select whose choices are plain texts. */
export const createDropDownOptions = (labels: readonly string[] | null | undefined) =>
  Array.isArray(labels) ? labels.map((label: string) => ({ value: label, label })) : []
