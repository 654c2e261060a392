/*
 * Plays the user in front of the Android dialogs of `askForDate`, with the picker library mocked
 * so that nothing is drawn. `ask` puts a question and returns the means to go on: `dialog` reads
 * the options of the latest `open` call, and `choose` answers through that dialog's own callback.
 * A question for date and time opens twice, so `dialog` has to be read anew after each choice.
 */
import { DateTimePickerAndroid, type AndroidNativeProps } from '@react-native-community/datetimepicker'
import { Platform } from 'react-native'
import type { AskForDate, DateChoice, DatePickerMode } from './datePicker.shared'

jest.mock('@react-native-community/datetimepicker', () => ({
  DateTimePickerAndroid: { open: jest.fn(), dismiss: jest.fn() },
}))
const { open, dismiss } = jest.mocked(DateTimePickerAndroid)

// The module picks its implementation while it loads, so the platform is set before the require.
// An import would be hoisted above this line.
Platform.OS = 'android'
const { askForDate } = jest.requireActual<{ askForDate: AskForDate }>('./datePicker')

const [START, DAY, TIME] = [17, 20, 21].map((day) => new Date(`2024-05-${day}T08:00:00Z`)) as [Date, Date, Date]

function ask(mode: DatePickerMode, follow?: DateChoice['follow']) {
  open.mockClear()
  const onAnswer = jest.fn()
  const close = askForDate({ mode, value: START, follow, timeZone: 'Europe/Stockholm' }, onAnswer)
  const dialog = () => open.mock.lastCall?.[0] as AndroidNativeProps
  const choose = (date: Date) => dialog().onValueChange?.({ nativeEvent: { timestamp: 0, utcOffset: 0 } }, date)
  return { onAnswer, close, dialog, choose }
}

test('Android asks for the date, then for the time on that date', () => {
  const { onAnswer, dialog, choose } = ask('datetime')
  expect(dialog()).toMatchObject({ mode: 'date', value: START })
  choose(DAY)
  expect(dialog()).toMatchObject({ mode: 'time', value: DAY })
  expect(onAnswer).not.toHaveBeenCalled()
  choose(TIME)
  expect(onAnswer.mock.calls).toEqual([[TIME]])
})

test('its clock may open at another time on another day', () => {
  const { dialog, choose } = ask('datetime', (next, before) => (next === DAY && before === START ? TIME : next))
  choose(DAY)
  expect(dialog()).toMatchObject({ mode: 'time', value: TIME })
})

test('whoever cancels the time has chosen nothing', () => {
  const { onAnswer, dialog, choose } = ask('datetime')
  choose(DAY)
  dialog().onDismiss?.()
  expect(onAnswer.mock.calls).toEqual([[null]])
})

test('after an answer the next dialog stays open; after closing there is no answer', () => {
  const { choose, close } = ask('time')
  choose(TIME)
  close()
  // `ask` clears `open` but not `dismiss`, so this has to stand before the second dialog is
  // closed.
  expect(dismiss).not.toHaveBeenCalled()

  const second = ask('time')
  second.close()
  second.choose(TIME)
  expect(dismiss).toHaveBeenCalledWith('time')
  expect(second.onAnswer).not.toHaveBeenCalled()
})
