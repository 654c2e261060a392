/*
 * Shows a range of days in the header and as a row of day names, and lets the user change it in a
 * sheet. The range lives in the state of Board and starts as the current week. Pressing the
 * header's button opens the sheet; each day pressed there goes through pressDay and back into that
 * state, from which the label and the day names are worked out again.
 */
import { useState } from 'react'
import { ScrollView, View, type ViewStyle } from 'react-native'
import { queries } from '@/api'
import { now } from '@/api/helpers/time'
import { useT } from '@/i18n'
import {
  BottomModal,
  Button,
  Footer,
  globalStyles,
  LineIcon,
  ListPage,
  QueryList,
  theme,
  Touchable,
  useHeaderLeft,
  useHeaderRight,
} from '@/ui'
import { DayNames } from '../DayNames'
import { HeaderIcons, HeaderTitle } from '../headers'
import { RangePicker } from '../RangePicker'
import { ServiceStrip } from '../ServiceStrip'
import { daysOf, labelOf, pressDay, weekRange, whole, type Dates } from './rules'

/**
 * The title serves as the id as well, so no two may be the same.
 */
const SERVICES = ['All', 'Service 1', 'Service 2', 'Service 3', 'Service 4', 'Service 5'].map((title) => ({
  id: title,
  title,
}))

/** The days of a range, above the talents of the department. Those aren't drawn yet. */
export function Board() {
  // Handed over as a function, so the current week is worked out for the first render only and
  // later renders keep the chosen range.
  const [dates, setDates] = useState(() => weekRange(now()))
  const [isOpen, setIsOpen] = useState(false)
  const pool = queries.users.useFetchInternalPool({ queryParams: { showAll: true } })

  // The button is built anew on each render, which is how the label in the header follows the
  // range.
  useHeaderLeft(<RangeButton text={labelOf(dates)} onPress={() => setIsOpen(true)} />)
  useHeaderRight(<HeaderIcons icons={['search', 'filter', 'more']} />)

  return (
    <ListPage>
      <ServiceStrip services={SERVICES} />
      <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.scroll}>
        <DayNames dates={daysOf(dates)} />
      </ScrollView>
      <QueryList
        query={pool}
        data={pool.data?.list}
        keyExtractor={({ id }) => `internal-pool-list-item-${id}`}
        renderItem={() => null}
      />
      <DateRange open={isOpen} onClose={() => setIsOpen(false)} dates={dates} onSetDates={setDates} />
    </ListPage>
  )
}

const RangeButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable accessibilityLabel={text} onPress={onPress} style={[globalStyles.rowAlignCenter, globalStyles.gap4]}>
    <HeaderTitle text={text} />
    <LineIcon name="chevron-down" size={22} color={theme.colors.palettes.blue5} />
  </Touchable>
)

/**
 * The range belongs to Board. Between two presses its endDate is null, and closing the sheet then
 * leaves a range of one day, such as "Jan 30 - 30".
 */
type DateRangeProps = { open: boolean; onClose: () => void; dates: Dates; onSetDates: (dates: Dates) => void }

/** Each press changes the range at once. */
function DateRange({ open, onClose, dates, onSetDates }: DateRangeProps) {
  const t = useT()
  // The picker gets the range with its end filled in, but pressDay must get the raw one: the null
  // endDate tells it that the next press ends the range. With the filled one, each press would
  // begin a new range.
  return (
    <BottomModal show={open} onClose={onClose} label={t('brv_label_select_date_range')}>
      <View style={styles.picker}>
        <RangePicker range={whole(dates)} onDayPress={(day) => onSetDates(pressDay(dates, day))} />
      </View>
      <Footer style={styles.buttons}>
        <Button newDesignStytem title={t('brv_label_apply')} />
        <Button newDesignStytem type="outline" title={t('brv_label_cancel')} onPress={onClose} />
      </Footer>
    </BottomModal>
  )
}

/**
 * Without flexGrow 0 the horizontal ScrollView would take a share of the column's height from the
 * list below it. The buttons' style stacks them at full width.
 */
const styles = {
  scroll: { flexGrow: 0 },
  picker: { paddingHorizontal: 16, paddingTop: 16 },
  buttons: {
    ...globalStyles.bgTransparent,
    flexDirection: 'column',
    alignItems: 'stretch',
    gap: 12,
    paddingTop: 12,
    borderTopWidth: 0,
  },
} satisfies Record<string, ViewStyle>
