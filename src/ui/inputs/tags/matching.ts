import { searchIn } from '../../lists/search'

const nameOf = (item: unknown) => (item as { name?: unknown } | null)?.name || item

/** Records are the same when they have the same name. */
export const isSame = (one: unknown, other: unknown) => nameOf(one) === nameOf(other)

/** The suggestions whose text contains what was typed; none before that. */
export const matching = <Item>(
  suggestions: readonly Item[] | null | undefined,
  typed: string,
  textOf: (item: Item) => unknown,
): readonly Item[] => (suggestions && typed.trim() ? searchIn(suggestions, typed, textOf) : [])
