import { useT } from '@/i18n'
import { DateMenu, FieldError, globalStyles, SearchablePicker, SheetModal, Text, type SheetReference } from '@/ui'
import type { ServiceChoice } from './rules'
import { useBookingsFilter } from './useBookingsFilter'

export type BookingsFilterProps = {
  reference: { current: SheetReference | null }
  /** Hears what was chosen, and nothing when the filters are to go. */
  onApplyFilter?: (service?: ServiceChoice, startDate?: Date, endDate?: Date, status?: string) => void
}

/** Narrows lists of bookings to a service and to some dates. It keeps the choice from one opening to the next. */
export function BookingsFilter(props: BookingsFilterProps) {
  const t = useT()
  const { states, memos, eventHandlers, apis } = useBookingsFilter(props)
  const { change, apply, reset } = eventHandlers
  return (
    <SheetModal
      reference={props.reference}
      headerTitle={t('brv_label_filters')}
      onHeaderRightPress={reset}
      showBottomButton
      bottomButtonTitle={t('brv_label_apply')}
      bottomButtonStatus={states.isApplied ? 'success' : 'default'}
      disabledBottomButton={memos.isBackwards}
      onBottomButtonPress={apply}
    >
      <Heading text={t('brv_label_services')} />
      <SearchablePicker
        label={t('brv_label_services')}
        headerTitle="brv_label_services"
        options={memos.options}
        query={apis.services}
        selected={states.service}
        onValueChange={(service) => change({ service })}
        closeOnSelection
        showSelectedIcon
        showUnSelectedIcon={false}
        renderItemSeperator
        listItemStyle={globalStyles.justifyFlexStart}
      />
      <Heading text={t('brv_label_date_range')} />
      <DateMenu
        startDate={states.startDate}
        endDate={states.endDate}
        setStartDate={(startDate) => change({ startDate })}
        setEndDate={(endDate) => change({ endDate })}
      />
      <FieldError error={memos.isBackwards && t('brv_label_end_date_not_before_start_date')} />
    </SheetModal>
  )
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
