/*
 * Shows a sheet in which the user picks a service and a range of dates to filter bookings by. The
 * choice is held in `BookingsFilter` and handed down to `FilterForm`, which draws the fields and
 * reports each change through `useBookingsFilter`. That hook also supplies the services to pick
 * from, the check on the dates and the handlers for applying and resetting.
 */
import { useState } from 'react'
import { useT } from '@/i18n'
import {
  DateMenu,
  FieldError,
  globalStyles,
  SearchablePicker,
  SheetContent,
  SheetModal,
  Text,
  type SheetModalProps,
} from '@/ui'
import { TITLE } from '../looks'
import { EVERYTHING, useBookingsFilter, type FilterFormProps } from './useBookingsFilter'

/**
 * The reference comes from the caller, as nothing here opens the sheet.
 */
type BookingsFilterProps = Pick<FilterFormProps, 'onApplyFilter'> & { reference: SheetModalProps['reference'] }

/** Narrows lists of bookings to a service and to some dates. It keeps the choice from one opening to the next. */
export function BookingsFilter({ reference, onApplyFilter }: BookingsFilterProps) {
  const t = useT()
  // Lives above the form that `render` makes, so it doesn't depend on the form staying mounted
  // while the sheet is closed.
  const [choice, setChoice] = useState(EVERYTHING)
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_filters')}
      showBottomButton
      confirmOnBottomPress
      bottomButtonTitle={t('brv_label_apply')}
      render={() => <FilterForm choice={choice} onChoose={setChoice} onApplyFilter={onApplyFilter} />}
    />
  )
}

function FilterForm(props: FilterFormProps) {
  const { service, startDate, endDate } = props.choice
  const t = useT()
  // `isBackwards` is used twice: it disables the bottom button and shows the error under the
  // dates, so the user sees why the filter can't be applied.
  const { memos, eventHandlers, apis } = useBookingsFilter(props)
  // Each field hands `change` its own part of the choice and nothing else.
  const { change, apply, reset } = eventHandlers
  return (
    <SheetContent onHeaderRightPress={reset} disabledBottomButton={memos.isBackwards} onBottomButtonPress={apply}>
      <Heading text={t('brv_label_services')} />
      <SearchablePicker
        label={t('brv_label_services')}
        headerTitle="brv_label_services"
        options={memos.options}
        query={apis.services}
        selected={service}
        onValueChange={(chosen) => change({ service: chosen })}
        closeOnSelection
        showSelectedIcon
        showUnSelectedIcon={false}
        renderItemSeperator
        listItemStyle={globalStyles.justifyFlexStart}
      />
      <Heading text={t('brv_label_date_range')} />
      <DateMenu
        startDate={startDate}
        endDate={endDate}
        setStartDate={(date) => change({ startDate: date })}
        setEndDate={(date) => change({ endDate: date })}
      />
      <FieldError error={memos.isBackwards && t('brv_label_end_date_not_before_start_date')} />
    </SheetContent>
  )
}

/**
 * The role lets screen readers announce the text as a heading, which its style alone wouldn't do.
 */
const Heading = ({ text }: { text: string }) => (
  <Text
    {...TITLE}
    accessibilityRole="header"
    text={text}
    style={[globalStyles.marginTop16, globalStyles.marginBottom8]}
  />
)
