import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useLayoutEffect } from 'react'
import { View } from 'react-native'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { globalStyles, TabBar, Text, Touchable, useTheme, type SheetReference } from '@/ui'
import { BookingsList } from '../components/BookingsList'
import { NewBookingButtons } from '../components/NewBookingButtons'
import { useBookings } from '../hooks/useBookings'
import { BookingsFilter } from '../sheets/BookingsFilter'

/** The bookings of the active department: those that lie ahead or run, and the others. */
export function Bookings({ navigation, route }: ScreenProps<'My Bookings'>) {
  const { states, memos, eventHandlers, refs } = useBookings(route)
  const { filterSheet } = refs

  useLayoutEffect(
    () =>
      navigation.setOptions({ headerTitle: () => <Title />, headerRight: () => <FilterButton sheet={filterSheet} /> }),
    [navigation, filterSheet],
  )

  return (
    <View style={globalStyles.container}>
      <TabBar tabs={memos.tabs} selected={states.tab} onSelect={eventHandlers.selectTab} />
      <BookingsList key={memos.listKey} type={states.tab} filters={states.filters} />
      {memos.canBook ? <NewBookingButtons /> : null}
      <BookingsFilter reference={filterSheet} onApplyFilter={eventHandlers.applyFilter} />
    </View>
  )
}

function Title() {
  const t = useT()
  return <Text accessibilityRole="header" size="size3" weight="bold" color="blue5" text={t('brv_label_my_bookings')} />
}

function FilterButton({ sheet }: { sheet: { current: SheetReference | null } }) {
  const t = useT()
  const { colors } = useTheme()
  return (
    <Touchable
      accessibilityLabel={t('brv_label_filters')}
      onPress={() => sheet.current?.open()}
      style={globalStyles.marginRight16}
    >
      <MaterialIcons name="tune" size={30} color={colors.palettes.blue5} />
    </Touchable>
  )
}
