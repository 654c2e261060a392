import { today } from '@/api/helpers/time'
import type { CalendarEntry } from '@/features/bookings'
import { t } from '@/i18n'
import { tell } from '@/platform/messages'
import { navigate } from '@/platform/navigation'
import { globalStyles, ListPage, LongList, NotLoaded, Spinner, useSheet } from '@/ui'
import { DayNames } from '../DayNames'
import { BoardItemV2 } from './BoardItemV2'
import { BookingsGiveRating } from './BookingsGiveRating'
import { BookingsListItemInfo } from './BookingsListItemInfo'
import type { BoardRow } from './rules'
import { useSchedulingV2Hooks } from './useSchedulingV2Hooks'

/** Opens the form for a shift on that day. It is told in whose row the button was. */
function handleAdd(day: string, item: BoardRow) {
  if (day < today()) return tell(t('brv_label_cannot_add_booking_prev_time'))
  const talent = item.id === 'unassigned' ? null : item
  const routeData = { routeName: 'shift', startDate: day, talent } as const
  navigate('BookingsForm', { screen: 'BookingFormStep0', params: { routeData } })
}

/** A week of the department: who works, who is away, and which bookings nobody has yet. */
export function Boards() {
  const { datesArr, fullDatesArr, calendarData, isFetchingTalents, isWaiting, ...queries } = useSchedulingV2Hooks()
  const { isFetching, error, reload } = queries
  const details = useSheet<CalendarEntry>()
  const rating = useSheet<CalendarEntry>()
  return (
    <ListPage style={globalStyles.bgWhite}>
      <DayNames dates={datesArr} />
      {error ? <NotLoaded error={error} onReload={reload} /> : null}
      {isFetchingTalents && !error ? <Spinner /> : null}
      {calendarData && !error ? (
        <LongList
          data={calendarData}
          extraData={fullDatesArr}
          keyExtractor={({ id }) => String(id)}
          refreshing={isFetching}
          // No row takes presses then, so that the keyboard could not scroll.
          tabIndex={isWaiting ? 0 : undefined}
          renderItem={({ item }) => (
            <BoardItemV2
              item={item}
              datesArr={datesArr}
              fullDatesArr={fullDatesArr}
              isWaiting={isWaiting}
              handleSelectItem={details.open}
              handleAdd={handleAdd}
            />
          )}
        />
      ) : null}
      <BookingsListItemInfo reference={details.reference} item={details.item} onGiveRating={rating.open} />
      <BookingsGiveRating reference={rating.reference} shift={rating.item} />
    </ListPage>
  )
}
