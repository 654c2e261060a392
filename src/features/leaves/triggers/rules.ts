import type { TriggerSetting } from '@/api/leaveSettings'

/** The server's ids of the leave types that triggers know. */
export const KINDS = { sick: 402, vacation: 404 } as const
export type Kind = keyof typeof KINDS

/** A trigger that nobody has saved yet. */
export const newTrigger = (kind: Kind, triggerable_id: number): TriggerSetting => ({
  id: Math.random().toString(31).slice(2),
  enabled: 0,
  triggerable_id,
  limit_number: 0,
  limit_unit: 'Days',
  duration: '1 Month',
  recipients: [],
  notifications_via: ['push', 'email'],
  notification_to: [],
  holiday_type_id: KINDS[kind],
  type: 1,
  isLocaL: true,
})

/** What was done since the last save. It is laid over the triggers as they are by now, which others change too. */
export type Draft = {
  changes: Readonly<Record<TriggerSetting['id'], Partial<TriggerSetting>>>
  added: readonly TriggerSetting[]
  /** The switch, once it was pressed. */
  isEnabled: boolean | null
}

export const UNCHANGED: Draft = { changes: {}, added: [], isEnabled: null }

/** Who makes the first one wants it to hold. */
export const isEnabled = (saved: readonly TriggerSetting[]) =>
  !saved.length || saved.some(({ enabled }) => Boolean(enabled))

export const editedSettings = (saved: readonly TriggerSetting[], { changes, added }: Draft) =>
  [...saved, ...added].map((setting) => ({ ...setting, ...changes[setting.id] }))

/** False again once every change was taken back. */
export const isChanged = (saved: readonly TriggerSetting[], draft: Draft) =>
  JSON.stringify(editedSettings(saved, draft)) !== JSON.stringify(saved) ||
  (saved.length > 0 && (draft.isEnabled ?? isEnabled(saved)) !== isEnabled(saved))

export const withoutRecipients = (settings: readonly TriggerSetting[]) =>
  settings.filter(({ recipients }) => recipients?.length === 0).map(({ id }) => id)

const YEAR = ['12 Months', '1 Year'] as const

/** A period is shown by the name that people choose, and stored by the server's. */
export const shownPeriod = (duration: string) => (duration === YEAR[0] ? YEAR[1] : duration)
export const storedPeriod = (title: string) => (title === YEAR[1] ? YEAR[0] : title)

type Channels = TriggerSetting['notifications_via']

const CHANNELS: Record<string, Channels> = {
  'Both Mobile & Email': ['email', 'push'],
  'Email only': ['email'],
  'Mobile only': ['push'],
}

export const storedChannels = (title: string) => CHANNELS[title] ?? []

/** Nothing where no channel is chosen. */
export const shownChannels = (channels: Channels = []) =>
  Object.keys(CHANNELS).find((title) =>
    channels.length > 1 ? CHANNELS[title]?.length === 2 : CHANNELS[title]?.join() === channels[0],
  )
