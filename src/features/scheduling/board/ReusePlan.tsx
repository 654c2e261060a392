/*
 * Shows a modal for taking over an earlier plan, with two dates, a checkbox, a search field and a
 * short list of people. The inputs work, but their values stay in this component's state and go
 * nowhere else. Pressing a person only brings up the example message.
 */
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { now } from '@/api/helpers/time'
import {
  Avatar,
  Checkbox,
  ExampleNote,
  globalStyles,
  IOSStyleModal,
  Page,
  Search,
  tellExample,
  Text,
  Touchable,
} from '@/ui'
import { MomentField } from '../MomentField'

/**
 * The rows are keyed by name, so two entries with the same name would clash.
 */
const TALENTS = [
  { name: 'Maja Lind', position: 'Manager' },
  { name: 'Nils Ahl', position: 'Secretary' },
  { name: 'Olga Rask', position: 'Supervisor' },
]

type ReusePlanProps = { show: boolean; onClose: () => void }

/** Fixed content: nothing is planned from here. */
export function ReusePlan({ show, onClose }: ReusePlanProps) {
  // The function itself is passed, not its result: React calls it once for the first value.
  // Writing now() here would read the clock on each render for nothing. The reset button below
  // does call it, to get the time of the press.
  const [startDate, setStartDate] = useState(now)
  const [endDate, setEndDate] = useState(now)
  const [isForAll, setIsForAll] = useState(false)
  // The text feeds the search field alone. The rows below are drawn from the fixed list whatever
  // is typed.
  const [searchText, setSearchText] = useState('')
  return (
    <IOSStyleModal show={show} onClose={onClose} title="Re-use planning" contentHeight={0.9}>
      <ExampleNote />
      <Page style={globalStyles.bgWhite} contentContainerStyle={globalStyles.gap12}>
        <Text size="size6" color="default" text="This date range is last week Mon - Sun plan" />
        <View style={styles.box}>
          <View style={globalStyles.row}>
            <MomentField
              label="Start date"
              mode="date"
              date={startDate}
              onChange={setStartDate}
              onReset={() => setStartDate(now())}
            />
            <MomentField
              label="End date"
              mode="date"
              date={endDate}
              onChange={setEndDate}
              onReset={() => setEndDate(now())}
            />
          </View>
          <Checkbox label="Re-use for all staff" value={isForAll} onValueChange={setIsForAll} style={styles.choice} />
        </View>
        <Search inputProps={{ value: searchText, onChangeText: setSearchText, returnKeyType: 'done' }} />
        {TALENTS.map(({ name, position }) => (
          <Touchable key={name} hitSlop={0} onPress={tellExample} style={styles.talent}>
            <Avatar shape="square" size={40} />
            <View>
              <Text size="size6" weight="semibold" color="default" text={name} />
              <Text size="size7" color="light2" text={position} />
            </View>
          </Touchable>
        ))}
      </Page>
    </IOSStyleModal>
  )
}

const styles = {
  box: { ...globalStyles.border1, borderRadius: 8 },
  choice: { paddingHorizontal: 12, paddingBottom: 12 },
  talent: { ...globalStyles.rowAlignCenter, ...globalStyles.borderBottom1, gap: 12, paddingVertical: 8 },
} satisfies Record<string, ViewStyle>
