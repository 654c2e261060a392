/** The ids of the chosen suppliers, each under itself. */
export type SupplierSelection = Readonly<Record<string, number | string>>

type Supplier = { id: number | string }

export const isEveryChosen = (listed: readonly Supplier[], selection: SupplierSelection) =>
  listed.every(({ id }) => id in selection)

/** Chooses the listed suppliers or lets go of them; those that a search hides stay as they are. */
export function chooseListed(listed: readonly Supplier[], selection: SupplierSelection, isChosen: boolean) {
  const ids = Object.fromEntries(listed.map(({ id }) => [id, id]))
  if (isChosen) return { ...selection, ...ids }
  return Object.fromEntries(Object.entries(selection).filter(([id]) => !(id in ids)))
}
