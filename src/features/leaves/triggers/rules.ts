import { isEqual } from '@/api/helpers/isEqual'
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

/** One switch stands for all triggers. */
export type TriggersForm = { triggers: TriggerSetting[]; isEnabled: boolean }

/** Who makes the first one wants it to hold. */
const isEnabled = (saved: readonly TriggerSetting[]) => !saved.length || saved.some(({ enabled }) => Boolean(enabled))

export const formOf = (saved: TriggerSetting[]): TriggersForm => ({ triggers: saved, isEnabled: isEnabled(saved) })

export const bodyOf = ({ triggers, isEnabled }: TriggersForm) =>
  triggers.map((trigger) => ({ ...trigger, enabled: isEnabled ? (1 as const) : (0 as const) }))

/** How much leave is much: one rule in three parts. */
export const LIMIT = [['limit_number', 'limit_unit', 'duration']]

/** False again once every change was taken back. */
export const isChanged = (saved: readonly TriggerSetting[], form: TriggersForm) =>
  !isEqual(saved, form.triggers) || (saved.length > 0 && form.isEnabled !== isEnabled(saved))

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
