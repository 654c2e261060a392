// Browsers' own date and time fields follow the browser's language, AM and PM included: the app draws its own picker.
import type { ComponentType } from 'react'
import type { AskForDate, DateWheelsProps } from './datePicker.shared'

export const askForDate = null as AskForDate | null
export const DateWheels = null as ComponentType<DateWheelsProps> | null
