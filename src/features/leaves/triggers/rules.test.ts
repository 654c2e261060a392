import type { TriggerSetting } from '@/api/leaveSettings'
import {
  editedSettings,
  isChanged,
  isEnabled,
  newTrigger,
  shownChannels,
  shownPeriod,
  storedChannels,
  storedPeriod,
  UNCHANGED,
  type Draft,
} from './rules'

const trigger = (id: number, known: Partial<TriggerSetting> = {}): TriggerSetting => ({
  ...newTrigger('sick', 102),
  id,
  recipients: ['a@b.se'],
  ...known,
})

test('what was changed stays while others delete, add and change', () => {
  const added = newTrigger('vacation', 102)
  const draft = { ...UNCHANGED, changes: { 1: { limit_number: 7 }, 2: { limit_number: 8 } }, added: [added] }
  const latest = [trigger(2, { duration: '6 Months' }), trigger(3)]
  expect(editedSettings(latest, draft)).toEqual([
    trigger(2, { duration: '6 Months', limit_number: 8 }),
    latest[1],
    added,
  ])
})

const ON = trigger(1, { enabled: 1, limit_number: 5 })
const OFF = trigger(1)

test.each<[string, TriggerSetting[], Partial<Draft>, boolean]>([
  ['nothing', [ON], {}, false],
  ['a limit', [ON], { changes: { 1: { limit_number: 6 } } }, true],
  ['a limit and back', [ON], { changes: { 1: { limit_number: 5 } } }, false],
  ['a new trigger', [], { added: [newTrigger('sick', 102)] }, true],
  ['the switch', [ON], { isEnabled: false }, true],
  ['the switch and back', [OFF], { isEnabled: false }, false],
  ['the switch over no trigger', [], { isEnabled: true }, false],
])('%s: something to save?', (_, saved, draft, expected) =>
  expect(isChanged(saved, { ...UNCHANGED, ...draft })).toBe(expected),
)

test.each([
  ['no trigger', [], true],
  ['one that is on', [OFF, ON], true],
  ['one that is off', [OFF], false],
])('with %s the switch is on: %j', (_, saved, expected) => expect(isEnabled(saved)).toBe(expected))

test('periods and channels have one name for people and one for the server', () => {
  expect(['12 Months', '1 Year', '3 Months'].map(shownPeriod)).toEqual(['1 Year', '1 Year', '3 Months'])
  expect(['1 Year', '3 Months'].map(storedPeriod)).toEqual(['12 Months', '3 Months'])
  const titles = ['Both Mobile & Email', 'Email only', 'Mobile only']
  expect(titles.map(storedChannels).map(shownChannels)).toEqual(titles)
  expect([shownChannels(['push', 'email']), shownChannels([])]).toEqual([titles[0], undefined])
})
