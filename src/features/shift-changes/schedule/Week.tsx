import type { ReactNode } from 'react'
import { View, type ViewStyle } from 'react-native'
import { format } from '@/api/helpers/time'
import { globalStyles, NotLoaded, WeekViewCalendar } from '@/ui'
import type { EventCell } from './EventComponent'
import type { EventSchema } from './events'
import type { Schedule } from './useShiftsHook'

type WeekProps = {
  schedule: Schedule
  events: EventSchema[]
  renderEvent: (event: EventSchema, cell: EventCell) => ReactNode
  /** The hour of this moment is at the top at first. */
  from?: string
  /** On a page that scrolls: the week then keeps enough room on small phones too. */
  isInScrollView?: boolean
}

/** The week of a schedule. What couldn't be had of it is told above the rest. */
export function Week({ schedule, events, renderEvent, from, isInScrollView }: WeekProps) {
  const { states, setters, apis, refs } = schedule
  const { query } = apis
  return (
    <View style={isInScrollView ? styles.roomy : globalStyles.flex1}>
      {query.error && !query.isFetching ? (
        <View>
          <NotLoaded error={query.error} onReload={query.refetch} />
        </View>
      ) : null}
      <WeekViewCalendar
        reference={refs.week_view}
        date={states.selectedDate}
        events={events}
        isLoading={apis.isLoading}
        onWeekChange={setters.setDateRange}
        calenderProps={{
          renderEntry: (event, { width, height }, part) =>
            renderEvent(event, { ...part, width: width - BORDERS, height: height - BORDERS }),
          ...(from && { firstHour: Number(format(from, 'H')) }),
        }}
      />
    </View>
  )
}

const BORDERS = 2

const styles = { roomy: { flexGrow: 1, flexShrink: 0, flexBasis: 320 } } satisfies Record<string, ViewStyle>
