/*
 * Shows the leave form inside an already open sheet: type, start, end and the shifts listed
 * beneath them. Values, errors, options and sending all come from `useApplyLeaves`; this component
 * only wires them to fields and to two buttons. Both buttons run the same `apply` and differ in
 * its argument alone.
 */
import type { ReactNode } from 'react'
import { now, startOf } from '@/api/helpers/time'
import { MomentField } from '@/features/leaves'
import { useT } from '@/i18n'
import { BottomButtons, globalStyles, SearchablePicker, SheetContent, Text } from '@/ui'
import { useApplyLeaves } from './useApplyLeaves'

/**
 * All but `children` is handed to the hook unchanged, so a property added here reaches the hook as
 * well.
 */
type ApplyLeavesModalProps = {
  talentID: number
  /** On which the leave begins, "YYYY-MM-DD". */
  date: string
  /** Stands above the form. */
  children: ReactNode
  close: () => void
}

/** A manager enters leave for a talent, and may approve it at once. */
export function ApplyLeavesModal({ children, ...props }: ApplyLeavesModalProps) {
  const t = useT()
  const { states, memos, eventHandlers } = useApplyLeaves(props)
  const { form } = states
  const { types, errorOf } = memos
  // The two moments go through `changeSpan`, the leave type through `updateForm`. The end picker
  // starts at midnight of the start day, not at the start moment: for a start on 4 March at 14:00
  // it offers 4 March from 00:00, so leave within one day can be picked. Without a start, today is
  // the limit.
  const { updateForm, changeSpan, apply } = eventHandlers
  return (
    <SheetContent
      headerRightIcon={<></>}
      showBottomButton
      renderBottomButton={
        <BottomButtons
          disabled={states.isSending}
          secondaryButtonProps={{
            display: true,
            title: t('brv_label_apply_leave'),
            // False enters the leave without approving it. `isSending` disables the buttons in the
            // meantime, so that one leave is not sent twice.
            onPress: () => apply(false),
            containerStyle: styles.narrow,
            textStyle: globalStyles.colorDefault,
          }}
          primaryButtonProps={{
            display: true,
            title: t('brv_label_apply_n_approve_leave'),
            // True asks for approval in the same step.
            onPress: () => apply(true),
          }}
        />
      }
    >
      {children}
      <SearchablePicker
        label={t('brv_label_leave_type')}
        headerTitle="brv_label_leave_type"
        options={types.options}
        query={types.query}
        selected={form.holiday_type_id}
        error={t(errorOf('holiday_type_id'))}
        showSelectedIcon
        showUnSelectedIcon={false}
        listItemStyle={globalStyles.justifyFlexStart}
        closeOnSelection
        onValueChange={(holiday_type_id) => updateForm({ holiday_type_id })}
      />
      <MomentField
        label={t('brv_label_start_date_time')}
        part="start"
        date={form.request_from_date}
        error={t(errorOf('request_from_date'))}
        onChange={(request_from_date) => changeSpan({ request_from_date })}
      />
      <MomentField
        label={t('brv_label_end_date_time')}
        part="end"
        date={form.request_to_date}
        minimumDate={startOf(form.request_from_date ?? now(), 'day')}
        error={t(errorOf('request_to_date'))}
        onChange={(request_to_date) => changeSpan({ request_to_date })}
      />
      {memos.shifts.map((shift) => (
        <Text key={shift} size="size6" color="default" text={shift} />
      ))}
    </SheetContent>
  )
}

/**
 * Less than an equal share of the row for the secondary button, if its neighbour takes a flex of
 * 1.
 */
const styles = { narrow: { flex: 0.7 } }
