/** An interview slot's `appearance`, as sent and stored. */
export const APPEARANCE_OPTION = { IN_PERSON: 'In person', PHONE: 'Phone', VIDEO: 'Video' } as const
