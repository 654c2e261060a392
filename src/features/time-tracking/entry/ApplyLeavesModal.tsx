import type { ReactNode } from 'react'
import type { ViewStyle } from 'react-native'
import { add, format, type Time } from '@/api/helpers/time'
import { useT } from '@/i18n'
import {
  BottomButtons,
  DatePicker,
  globalStyles,
  SearchablePicker,
  SheetContent,
  Text,
  theme,
  type FieldMessages,
} from '@/ui'
import { useApplyLeaves } from './useApplyLeaves'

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
  const { updateForm, apply } = eventHandlers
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
            onPress: () => apply(false),
            containerStyle: styles.narrow,
            textStyle: globalStyles.colorDefault,
          }}
          primaryButtonProps={{
            display: true,
            title: t('brv_label_apply_n_approve_leave'),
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
        closeOnSelection
        onValueChange={(holiday_type_id) => updateForm({ holiday_type_id })}
      />
      <MomentField
        label={t('brv_label_start_date_time')}
        date={form.request_from_date}
        maximumDate={form.request_to_date}
        error={t(errorOf('request_from_date'))}
        onChange={(request_from_date) => updateForm({ request_from_date })}
      />
      <MomentField
        label={t('brv_label_end_date_time')}
        date={form.request_to_date}
        minimumDate={add(form.request_from_date ?? new Date(), 1, 'minutes')}
        error={t(errorOf('request_to_date'))}
        onChange={(request_to_date) => updateForm({ request_to_date })}
      />
    </SheetContent>
  )
}

type MomentFieldProps = {
  label: string
  date: Date | null
  minimumDate?: Time
  maximumDate?: Time
  error: FieldMessages
  onChange: (date: Date) => void
}

function MomentField({ label, date, error, ...picker }: MomentFieldProps) {
  const text = date ? format(date, 'DD-MM-YYYY [at] HH:mm') : ''
  return (
    <DatePicker
      {...picker}
      accessibilityLabel={[label, text].filter(Boolean).join(', ')}
      date={date}
      error={String(error)}
      containerStyle={globalStyles.flex0}
      style={[styles.field, error ? globalStyles.error : null]}
    >
      <Text size="size6" weight="semibold" color={error ? 'error' : 'light2'} text={label} />
      {text ? <Text size="size5" weight="semibold" color="default" text={text} /> : null}
    </DatePicker>
  )
}

const { palettes, border } = theme.colors

const styles = {
  narrow: { flex: 0.7 },
  field: {
    justifyContent: 'center',
    gap: 2,
    height: 56,
    paddingHorizontal: 12,
    backgroundColor: palettes.white,
    borderWidth: 1,
    borderColor: border.default,
    borderRadius: 7,
  },
} satisfies Record<string, ViewStyle>
