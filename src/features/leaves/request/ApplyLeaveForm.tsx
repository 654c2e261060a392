/*
 * Shows the form for a leave request in a sheet: pickers for talent and kind of leave, then the
 * start and end. `ApplyLeaveForm` sets up the sheet that the parent opens through `reference`, and
 * `Fields` fills it. Values, errors and options come from `useLeaveFormHooks`, to which each field
 * reports its change. The sheet's bottom button leads to `onSubmit`.
 */
import { helpers } from '@/api'
import { now, startOf } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { globalStyles, SearchablePicker, SheetContent, SheetModal, type SheetModalProps } from '@/ui'
import { MomentField } from './MomentField'
import { useLeaveFormHooks } from './useLeaveFormHooks'

/** Asks for leave: talents for themselves, customers for a talent of their pool. */
export function ApplyLeaveForm({ reference }: Pick<SheetModalProps, 'reference'>) {
  const t = useT()
  return (
    <SheetModal
      reference={reference}
      sheetHeight="70%"
      headerTitle={t('brv_label_apply_leave')}
      headerRightIcon={<></>}
      scrollable
      showBottomButton
      bottomButtonTitle={t('brv_label_apply_for_leave')}
      childrenContentContainerStyle={[globalStyles.gap8, globalStyles.paddingBottom16]}
      render={(close) => <Fields close={close} />}
    />
  )
}

/**
 * Text in square brackets is taken literally, and the hour has no leading zero: 5 June 2023, 8:00
 * reads "05-06-2023 at 8:00".
 */
const PATTERN = 'DD-MM-YYYY [at] H:mm'

/**
 * A component of its own, because the form's hook needs the `close` that the sheet passes to
 * `render`.
 */
function Fields({ close }: { close: () => void }) {
  const t = useT()
  // `isCustomer` in this state decides whether the talent picker is shown at all.
  const { state, eventHandlers } = useLeaveFormHooks({ close })
  const { formData, errors, holidayTypes, talents } = state
  // `from` also bounds the end. With a start of 5 June, 14:00 the earliest end is 5 June, 0:00, so
  // 9:00 that day can still be picked and it is left to `errors` to object. Without a start, the
  // bound is the beginning of today.
  const { request_from_date: from, request_to_date: to } = formData
  // Shared by both pickers, so that they look alike and close on a choice. `as const` keeps the
  // values as literal types when they are spread into the props.
  const choice = {
    showSelectedIcon: true,
    showUnSelectedIcon: false,
    closeOnSelection: true,
    listItemStyle: globalStyles.justifyFlexStart,
  } as const
  return (
    <SheetContent loading={state.leaveLoading} onBottomButtonPress={eventHandlers.onSubmit}>
      {state.isCustomer ? (
        <SearchablePicker
          {...choice}
          label={t('brv_label_talents')}
          headerTitle="brv_label_talents"
          options={talents.list.map(({ id, name }) => ({ id, label: name, value: id }))}
          query={talents.query}
          selected={formData.talent_id}
          error={errors.talent_id}
          onValueChange={(_, talent) => eventHandlers.onSelectTalent(talent)}
        />
      ) : null}
      <SearchablePicker
        {...choice}
        label={t('brv_label_leave_type')}
        headerTitle="brv_label_leave_type"
        options={holidayTypes.list.map((type) => ({
          id: type.id,
          label: helpers.getLeaveTypeVerbiage(type, t),
          value: type.id,
        }))}
        query={holidayTypes.query}
        selected={formData.holiday_type_id}
        error={errors.holiday_type_id}
        onValueChange={(_, type) => eventHandlers.onSelectLeaveType(type)}
      />
      <MomentField
        label={t('brv_label_start_date_time')}
        pattern={PATTERN}
        part="start"
        date={from}
        error={errors.request_from_date}
        onChange={(date) => eventHandlers.handleChangeDate('request_from_date', date)}
      />
      {/* Bound by whole days: a wrong time of day is told, not silently set right. */}
      <MomentField
        label={t('brv_label_end_date_time')}
        pattern={PATTERN}
        part="end"
        date={to}
        minimumDate={startOf(from ?? now(), 'day')}
        error={errors.request_to_date}
        onChange={(date) => eventHandlers.handleChangeDate('request_to_date', date)}
      />
    </SheetContent>
  )
}
