import type { ReactNode } from 'react'
import { ScrollView, type ViewStyle } from 'react-native'
import type { Time } from '@/api/helpers/time'
import { globalStyles, MonthHeader, WeekdayNames } from '@/ui'

type MonthFrameProps = {
  date: Time
  onChangeDate: (date: Date) => void
  /** Below the month, to scroll it up from under its menus. */
  room: number
  children: ReactNode
}

/** Heads a month of shifts that fills a sheet. */
export const MonthFrame = ({ date, onChangeDate, room, children }: MonthFrameProps) => (
  <>
    <MonthHeader
      date={date}
      onChangeDate={onChangeDate}
      titleProps={{ weight: 'regular' }}
      todayProps={{ size: 'size5', weight: 'regular' }}
      style={styles.header}
    />
    <WeekdayNames rowStyle={styles.weekdays} />
    <ScrollView style={globalStyles.bgWhite} contentContainerStyle={{ paddingBottom: room }}>
      {children}
    </ScrollView>
  </>
)

const styles = {
  header: { paddingVertical: 10, paddingLeft: 28, paddingRight: 10 },
  weekdays: { ...globalStyles.bgWhite, paddingTop: 10 },
} satisfies Record<string, ViewStyle>
