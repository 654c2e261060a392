import { useRef, useState } from 'react'
import { View } from 'react-native'
import type { Booking } from '@/api/bookings'
import { today } from '@/api/helpers/time'
import { t } from '@/i18n'
import { tell } from '@/platform/messages'
import { navigate } from '@/platform/navigation'
import { globalStyles, LongList, NotLoaded, Spinner, type SheetReference } from '@/ui'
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
  const { datesArr, fullDatesArr, calendarData, isFetchingTalents, isFetching, error, reload } = useSchedulingV2Hooks()
  const details = useRef<SheetReference>(null)
  const rating = useRef<SheetReference>(null)
  const [selected, setSelected] = useState<Booking>()

  const handleSelectItem = (booking: Booking) => {
    setSelected(booking)
    details.current?.open()
  }

  return (
    <View style={[globalStyles.flex1, globalStyles.bgWhite]}>
      <DayNames dates={datesArr} />
      {error ? <NotLoaded error={error} onReload={reload} /> : null}
      {isFetchingTalents && !error ? <Spinner /> : null}
      {calendarData && !error ? (
        <LongList
          data={calendarData}
          extraData={fullDatesArr}
          keyExtractor={({ id }) => String(id)}
          refreshing={isFetching}
          renderItem={({ item }) => (
            <BoardItemV2
              item={item}
              datesArr={datesArr}
              fullDatesArr={fullDatesArr}
              handleSelectItem={handleSelectItem}
              handleAdd={handleAdd}
            />
          )}
        />
      ) : null}
      <BookingsListItemInfo reference={details} item={selected} onGiveRating={() => rating.current?.open()} />
      <BookingsGiveRating reference={rating} booking={selected} />
    </View>
  )
}
