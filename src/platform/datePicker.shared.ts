export type DatePickerMode = 'date' | 'time' | 'datetime'

export type DateChoice = {
  mode: DatePickerMode
  /** What is asked for, where that isn't plain: "End time". */
  title?: string
  value: Date
  /** What is chosen with another day, where the clock goes with it until the user sets it. */
  follow?: (next: Date, before: Date) => Date
  minimumDate?: Date
  maximumDate?: Date
  /** The zone in which the user reads and sets the clock. */
  timeZone: string
  display?: 'default' | 'spinner' | 'inline'
  is24Hour?: boolean
  /** "en_GB", say. On iOS it decides between the 12 and the 24-hour clock. */
  locale?: string
}

export type DateWheelsProps = DateChoice & { onChange: (date: Date) => void }

/** Answers null when the user cancels. Returns what closes the dialog, after which there is no answer. */
export type AskForDate = (choice: DateChoice, onAnswer: (date: Date | null) => void) => () => void
