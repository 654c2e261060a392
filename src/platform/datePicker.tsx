// The phones' own pickers. Android has dialogs, one for the date and one for the time; iOS has wheels that the app puts
// into a sheet. Whichever a platform lacks is null; where both are, the app draws a picker of its own.
import DateTimePicker, { DateTimePickerAndroid } from '@react-native-community/datetimepicker'
import { Platform } from 'react-native'
import type { AskForDate, DateWheelsProps } from './datePicker.shared'

const MONDAY = 1

const askInDialogs: AskForDate = ({ mode, value, timeZone, ...choice }, onAnswer) => {
  let isOpen = true

  const answer = (date: Date | null) => {
    if (!isOpen) return
    isOpen = false
    onAnswer(date)
  }

  const ask = (date: Date, part: 'date' | 'time', next: (date: Date) => void) =>
    DateTimePickerAndroid.open({
      is24Hour: choice.is24Hour,
      minimumDate: choice.minimumDate,
      maximumDate: choice.maximumDate,
      display: choice.display === 'spinner' ? 'spinner' : 'default',
      firstDayOfWeek: MONDAY,
      timeZoneName: timeZone,
      mode: part,
      value: date,
      // Its dialogs have no title.
      positiveButton: choice.title ? { label: choice.title } : undefined,
      onValueChange: (_, chosen) => isOpen && next(chosen),
      onDismiss: () => answer(null),
      onError: () => answer(null),
    })

  const askTime = (date: Date) => ask(date, 'time', answer)
  const takeDay = (date: Date) => askTime(choice.follow?.(date, value) ?? date)
  if (mode === 'time') askTime(value)
  else ask(value, 'date', mode === 'date' ? answer : takeDay)

  return () => {
    if (!isOpen) return
    isOpen = false
    void DateTimePickerAndroid.dismiss('date')
    void DateTimePickerAndroid.dismiss('time')
  }
}

const Wheels = ({ timeZone, display, onChange, is24Hour, title: _, follow: _follow, ...choice }: DateWheelsProps) => (
  <DateTimePicker
    {...choice}
    display={display === 'inline' ? 'inline' : 'spinner'}
    timeZoneName={timeZone}
    themeVariant="light"
    onValueChange={(_, date) => onChange(date)}
  />
)

export const askForDate = Platform.OS === 'android' ? askInDialogs : null
export const DateWheels = Platform.OS === 'ios' ? Wheels : null
