/** The rows whose text contains what is searched for, in capitals or small letters; all rows while that is blank. */
export function searchIn<Row>(rows: readonly Row[], search: string, textOf: (row: Row) => unknown): readonly Row[] {
  if (!search.trim()) return rows
  const wanted = search.toLowerCase()
  return rows.filter((row) =>
    String(textOf(row) ?? '')
      .toLowerCase()
      .includes(wanted),
  )
}
