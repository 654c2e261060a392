/*
 * Lets the user pick a kind of entry and a range of days in a sheet, and tells the caller on
 * applying or resetting. `TimeSheeFilterModal` owns the choice, and `Filters` edits it through
 * `onChoose`. The caller's filters change only through `apply` and `reset`, so a sheet closed
 * otherwise keeps its choice without filtering by it.
 */
import { useState } from 'react'
import { dayOf } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { DateMenu, globalStyles, SheetContent, SheetModal, TabOptions, Text, type SheetModalProps } from '@/ui'
import type { DateRange } from '../events'
import type { TypeFilter } from '../useEvents'

type Choice = { type: TypeFilter; startDate?: Date; endDate?: Date }

/**
 * Both the first choice and the one `reset` returns to; without dates no range is set.
 */
const EVERYTHING: Choice = { type: 0 }

type TimeSheeFilterModalProps = {
  reference: SheetModalProps['reference']
  /** What is shown has dates of its own: only the type can be chosen. */
  hideRange: boolean
  setSelectedFilters: (type: TypeFilter) => void
  /** Gets null when the filters are to go. */
  setDateRange: (range: DateRange | null) => void
}

/** Narrows a talent's time to a kind and to some days. It keeps the choice from one opening to the next. */
export function TimeSheeFilterModal({ reference, ...props }: TimeSheeFilterModalProps) {
  const t = useT()
  // Held above the sheet's content, so the choice doesn't depend on `Filters` staying mounted.
  const [choice, setChoice] = useState(EVERYTHING)
  return (
    <SheetModal
      reference={reference}
      sheetHeight="90%"
      headerTitle={t('brv_label_filters')}
      showBottomButton
      bottomButtonTitle={t('brv_label_apply')}
      render={(close) => <Filters {...props} choice={choice} onChoose={setChoice} close={close} />}
    />
  )
}

type FiltersProps = Omit<TimeSheeFilterModalProps, 'reference'> & {
  choice: Choice
  onChoose: (choice: Choice) => void
  close: () => void
}

function Filters({ hideRange, setSelectedFilters, setDateRange, choice, onChoose, close }: FiltersProps) {
  const t = useT()
  const { type, startDate, endDate } = choice

  const apply = () => {
    setSelectedFilters(type)
    // A range needs both ends. With one date alone the caller's range stays as it was.
    if (startDate && endDate) setDateRange(rangeOf(startDate, endDate))
    close()
  }
  // Takes effect at once and leaves the sheet open. The choice and the caller's filters are
  // separate states, so both are cleared.
  const reset = () => {
    onChoose(EVERYTHING)
    setSelectedFilters(EVERYTHING.type)
    setDateRange(null)
  }

  return (
    <SheetContent onHeaderRightPress={reset} onBottomButtonPress={apply}>
      <Heading text={t('brv_label_type')} />
      <TabOptions
        options={[
          { value: 0, label: t('brv_label_all') },
          { value: 1, label: t('brv_label_work') },
          { value: 2, label: t('brv_label_break') },
        ]}
        selectedItem={type}
        setSelectedItem={(value: TypeFilter) => onChoose({ ...choice, type: value })}
      />
      <Heading text={t('brv_label_date_range')} />
      <DateMenu
        disabled={hideRange}
        dateFormat="MM-dd-yyyy"
        startDate={startDate}
        endDate={endDate}
        setStartDate={(date) => onChoose({ ...choice, startDate: date })}
        setEndDate={(date) => onChoose({ ...choice, endDate: date })}
      />
    </SheetContent>
  )
}

/** A start that is later than the end changes places with it. */
function rangeOf(...dates: [Date, Date]): DateRange {
  // Days are sorted as text, which needs `dayOf` to put the year first, then month and day. 12
  // March to 5 March becomes 5 to 12 March. Two dates go in, so the empty defaults only satisfy
  // the types.
  const [from = '', to = ''] = dates.map(dayOf).sort()
  return { from, to }
}

const Heading = ({ text }: { text: string }) => (
  <Text
    accessibilityRole="header"
    size="size5"
    weight="bold"
    color="default"
    text={text}
    style={[globalStyles.marginTop16, globalStyles.marginBottom8]}
  />
)
