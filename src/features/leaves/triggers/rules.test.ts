/*
 * Checks the rules behind the trigger form without rendering anything: when there is something to
 * save, how the common switch starts, and that names for periods and channels translate both ways.
 */
import type { TriggerSetting } from '@/api/leaveSettings'
import {
  formOf,
  isChanged,
  newTrigger,
  shownChannels,
  shownPeriod,
  storedChannels,
  storedPeriod,
  type TriggersForm,
} from './rules'

/**
 * The fixed id replaces the random one of `newTrigger`, so that two triggers can be equal.
 */
const trigger = (id: number, known: Partial<TriggerSetting> = {}): TriggerSetting => ({
  ...newTrigger('sick', 102),
  id,
  recipients: ['a@b.se'],
  ...known,
})

const ON = trigger(1, { enabled: 1, limit_number: 5 })
const OFF = trigger(1)

// The changes are laid over the form as it opens, so `{}` means untouched. With no trigger saved
// the switch starts on, and turning it off still leaves nothing to save.
test.each<[string, TriggerSetting[], Partial<TriggersForm>, boolean]>([
  ['nothing', [ON], {}, false],
  ['a limit', [ON], { triggers: [{ ...ON, limit_number: 6 }] }, true],
  ['a limit and back', [ON], { triggers: [{ ...ON }] }, false],
  ['a new trigger', [], { triggers: [newTrigger('sick', 102)] }, true],
  ['the switch', [ON], { isEnabled: false }, true],
  ['the switch and back', [OFF], { isEnabled: false }, false],
  ['the switch over no trigger', [], { isEnabled: false }, false],
])('%s: something to save?', (_, saved, changes, expected) =>
  expect(isChanged(saved, { ...formOf(saved), ...changes })).toBe(expected),
)

// One enabled trigger is enough to turn the common switch on.
test.each([
  ['no trigger', [], true],
  ['one that is on', [OFF, ON], true],
  ['one that is off', [OFF], false],
])('with %s the switch is on: %j', (_, saved, expected) => expect(formOf(saved).isEnabled).toBe(expected))

test('periods and channels have one name for people and one for the server', () => {
  expect(['12 Months', '1 Year', '3 Months'].map(shownPeriod)).toEqual(['1 Year', '1 Year', '3 Months'])
  expect(['1 Year', '3 Months'].map(storedPeriod)).toEqual(['12 Months', '3 Months'])
  const titles = ['Both Mobile & Email', 'Email only', 'Mobile only']
  expect(titles.map(storedChannels).map(shownChannels)).toEqual(titles)
  // The channels come in the opposite order to the stored pair and are still recognised, because
  // two channels are matched by their count.
  expect([shownChannels(['push', 'email']), shownChannels([])]).toEqual([titles[0], undefined])
})
