/*
 * Lays out the assessment page: year, kind of leave, weekday names, months, and above them the
 * talents' panel and two sheets. Year, range, kind and loaded leaves come from the context, which
 * has to be provided further up. The sheets are opened from the header, and a saved range goes
 * back into the context, which then asks for another period. Keys on the month list and on the
 * range picker make them start afresh when their period or year changes.
 */
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import {
  ButtonGroup,
  globalStyles,
  LineIcon,
  ListPage,
  NotLoaded,
  SmallSpinner,
  Spinner,
  Text,
  theme,
  Touchable,
  useHeaderRight,
  useSheet,
  WeekdayNames,
} from '@/ui'
import { ApplyLeaveForm } from '../request/ApplyLeaveForm'
import { DragToTop } from './DragToTop'
import { useLeaveAssesmentsContext } from './LeaveAssesmentsContext'
import { LeaveAssessmentsHeaderButton } from './LeaveAssessmentsHeaderButton'
import { MonthList } from './MonthList'
import { RangePickerModal } from './RangePickerModal'
import { KINDS, periodOf } from './rules'

export function LeaveAssessmentsMain() {
  const t = useT()
  const assessment = useLeaveAssesmentsContext()
  const { currentYear, dateRange, leavesData, query, exportLoading, handleDownloadLeaves } = assessment
  const form = useSheet()
  const rangePicker = useSheet()
  // The handlers go along as props, so the header button itself needs no access to the context.
  useHeaderRight(
    <LeaveAssessmentsHeaderButton
      onApply={() => form.open()}
      openDateRangePicker={() => rangePicker.open()}
      handleDownloadLeaves={handleDownloadLeaves}
    />,
  )
  // The same calculation as the context's request uses, so the list's key changes together with
  // the period asked for. A new key remounts the list and its open months are worked out again;
  // for the whole of 2025 it is "2025-01-01 2025-12-31".
  const { start, end } = periodOf(currentYear, dateRange)
  // Loaded months win over an error, and the error shows only while nothing is being fetched, so a
  // reload brings the spinner back. The panel and the sheets stay mounted in each of these cases.
  return (
    <ListPage style={globalStyles.bgWhite}>
      <YearBar />
      <ButtonGroup
        items={KINDS.map(({ label, color }) => ({
          // The buttons keep the order of KINDS, because the chosen value is an index into it: 1
          // is sick leave, 2 is vacation.
          element: () => <Text weight="bold" color={color} text={t(label)} style={styles.kind} />,
        }))}
        value={assessment.leavesType}
        onPress={assessment.setLeavesType}
      />
      <WeekdayNames
        weekStartsOn={0}
        size="size7"
        weight="semibold"
        color="gray5"
        rowStyle={[globalStyles.borderBottom1, globalStyles.paddingVertical8]}
      />
      {exportLoading ? <SmallSpinner /> : null}
      {leavesData ? (
        // Another period begins with its own months open.
        <MonthList key={`${start} ${end}`} months={leavesData} />
      ) : query.error && !query.isFetching ? (
        <NotLoaded error={query.error} onReload={query.refetch} />
      ) : (
        <Spinner />
      )}
      <DragToTop />
      <RangePickerModal
        // It begins in the year that is shown.
        key={currentYear}
        reference={rangePicker.reference}
        year={currentYear}
        handleDateRange={assessment.setDateRange}
      />
      <ApplyLeaveForm reference={form.reference} />
    </ListPage>
  )
}

/**
 * Taps within half a second of a year change are ignored by the context. A change also drops a
 * chosen range of months in favour of the whole new year.
 */
function YearBar() {
  const t = useT()
  const { currentYear, handleYearChange } = useLeaveAssesmentsContext()
  return (
    <View style={styles.years}>
      <Touchable accessibilityLabel={t('brv_label_previous')} onPress={() => handleYearChange('backward')}>
        <LineIcon name="chevron-left" size={40} color={theme.colors.palettes.blue3} />
      </Touchable>
      <Text size="size4" weight="bold" color="blue3" text={String(currentYear)} />
      <Touchable accessibilityLabel={t('brv_label_next')} onPress={() => handleYearChange('forward')}>
        <LineIcon name="chevron-right" size={40} color={theme.colors.palettes.blue3} />
      </Touchable>
    </View>
  )
}

const styles = {
  years: { ...globalStyles.rowSpaceBetween, paddingHorizontal: 16, paddingVertical: 4 } satisfies ViewStyle,
  kind: { fontSize: 13 },
}
