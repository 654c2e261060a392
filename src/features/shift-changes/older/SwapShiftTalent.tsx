/*
 * Settles which shift a request is about, then lets colleagues be chosen for it.
 * `useSwapShiftTalent` holds the search text, the selection and the open sheet; `Colleagues` shows
 * that state and passes gestures back to its handlers. The size of the selection decides whether
 * `SendBar` appears, and the dots of a row open `ColleagueSheets`.
 */
import { View, type ViewStyle } from 'react-native'
import { queries } from '@/api'
import type { ScreenProps, ShiftInfo } from '@/app/routes'
import { useT } from '@/i18n'
import { ListEmptyComponent, ListPage, QueryList, Search } from '@/ui'
import { ShiftItem, SwapTransferIndicator } from '../cards'
import { ColleagueRow } from './ColleagueRow'
import { ColleagueSheets } from './ColleagueSheets'
import { SendBar } from './SendBar'
import { useSwapShiftTalent } from './useSwapShiftTalent'

/** The talent chooses colleagues and asks them to swap a shift, or to take it over. */
export function SwapShiftTalent({ route }: ScreenProps<'Swap Shift'>) {
  const { shiftInfo, type } = route.params ?? {}
  // Anything but exactly `swap` counts as a transfer, a missing type included.
  const kind = type === 'swap' ? 'swap' : 'transfer'
  return shiftInfo ? <Colleagues shift={shiftInfo} type={kind} /> : <OwnShift type={kind} />
}

type Kind = 'swap' | 'transfer'

/** A link names no shift: it is about one of the talent's. */
function OwnShift({ type }: { type: Kind }) {
  const shifts = queries.shiftManagers.useFetchMyShifts()
  // The first of the list stands in for the unnamed shift. It is undefined without data and for an
  // empty list, and `ListEmptyComponent` gets the query for either case.
  const shift = shifts.data?.list[0]
  if (!shift) return <ListEmptyComponent query={shifts} />
  const { shift_start: startTimeValue, shift_end: endTimeValue, service } = shift
  // Brings the fetched shift into the form that the route would have carried. `raw_data` has to be
  // the shift itself, because `Colleagues` reads its id from there.
  return <Colleagues shift={{ startTimeValue, endTimeValue, position: service?.name, raw_data: shift }} type={type} />
}

/**
 * Mounted only once a shift is known, as the hook needs its id from the first render on.
 */
function Colleagues({ shift, type }: { shift: ShiftInfo; type: Kind }) {
  const t = useT()
  const { states, setters, apis, eventHandlers } = useSwapShiftTalent(shift.raw_data.id, type)
  const { selection, isChosen } = states
  const isSwap = type === 'swap'
  // `extraData` tells the list that its rows depend on the selection too. Choosing somebody
  // needn't change `data`, and the rows could then keep their old marks.
  return (
    <ListPage footer={<SendBar count={selection.length} onSend={eventHandlers.onSendRequest} />}>
      <View style={styles.head}>
        <ShiftItem from={shift.startTimeValue} to={shift.endTimeValue} service={shift.position} />
        <SwapTransferIndicator
          isSwapRequest={isSwap}
          title={t(isSwap ? 'brv_label_capital_swap_with' : 'brv_label_capital_transfer_to')}
        />
        <Search
          placeholder="brv_label_search_talent"
          inputProps={{ value: states.searchText, onChangeText: setters.setSearchText }}
        />
      </View>
      <QueryList
        query={apis.colleagues}
        data={apis.shown}
        extraData={selection}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <ColleagueRow
            colleague={item}
            isChosen={isChosen(item)}
            onChoose={() => eventHandlers.choose(item)}
            onDrop={() => eventHandlers.drop(item)}
            onMore={() => eventHandlers.showOptions(item)}
          />
        )}
      />
      <ColleagueSheets colleague={states.colleague} sheet={states.sheet} onShow={setters.setSheet} />
    </ListPage>
  )
}

const styles = {
  head: { paddingHorizontal: 16, paddingTop: 16 },
} satisfies Record<string, ViewStyle>
