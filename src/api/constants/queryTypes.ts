// Kinds of cache entries, as they stand in cache keys.
export const CONST_ITEM = 'item'
export const CONST_LIST = 'list-infinite'
export const CONST_LIST_PAGINATED = 'list-paginated'

// Edits of cached lists.
export const INFINITE_LIST_ADD_ITEM = 'list-infinite-add'
export const INFINITE_LIST_UPDATE_ITEM = 'list-infinite-update'
export const INFINITE_LIST_REMOVE_ITEM = 'list-infinite-remove'
