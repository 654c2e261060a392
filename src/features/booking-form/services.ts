type Order = 'asc' | 'desc'

const compare = <Value>(a: Value, b: Value) => (a < b ? -1 : a > b ? 1 : 0)

/** Rows of a grid, sorted; the one with that id stands first, if there is one. Capitals come before small letters. */
export function getChunkedServices<Service extends { id: number }>(
  services: readonly Service[] = [],
  { id = null }: { id?: number | null } = {},
  size = 3,
  key: keyof Service = 'name' as keyof Service,
  order: Order = 'asc',
) {
  const direction = order === 'asc' || id ? 1 : -1
  const isFirst = (service: Service) => Number(service.id === id)
  const sorted = [...services].sort((a, b) => isFirst(b) - isFirst(a) || direction * compare(a[key], b[key]))
  return Array.from({ length: Math.ceil(sorted.length / size) }, (_, row) => sorted.slice(row * size, (row + 1) * size))
}
