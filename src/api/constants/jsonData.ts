// Choices whose shown text is also their value.
const option = <Text extends string>(text: Text) => ({ id: text, title: text, visible: true, label: text, value: text })

/** Periods of a leave trigger. */
export const durationOptions = [option('1 Month'), option('3 Months'), option('6 Months'), option('1 Year')] as const

/** How leave triggers and timesheet reminders reach people. */
export const notificationOptions = [option('Mobile only'), option('Email only'), option('Both Mobile & Email')] as const
