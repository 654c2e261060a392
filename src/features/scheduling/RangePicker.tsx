import { useState } from 'react'
import { View } from 'react-native'
import { now, toDate } from '@/api/helpers/time'
import { DayPicker, marksOf, MonthSwitch, theme, type DayRange } from '@/ui'

/** A month in which the range is marked, at first that of its first day. */
export function RangePicker({ range, onDayPress }: { range: DayRange; onDayPress: (day: string) => void }) {
  const [month, setMonth] = useState(() => (range.startDate ? toDate(range.startDate) : now()))
  return (
    <View>
      <MonthSwitch month={month} onChange={setMonth} />
      <DayPicker month={month} onMonthChange={setMonth} markedDates={marksOf(range, theme)} onDayPress={onDayPress} />
    </View>
  )
}
