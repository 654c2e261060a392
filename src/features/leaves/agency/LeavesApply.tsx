/*
 * Collects an agency, a kind of leave and two moments in a sheet, and sends them as a request. The
 * form's state lives in `LeavesApply`, outside what the sheet renders, and `Fields` gets it with a
 * `change` function. `Fields` loads the options, submits the form and closes the sheet when the
 * request succeeds.
 */
import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { FilledIn } from '@/api/helpers/filledIn'
import { add, now } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { BottomButtons, Dropdown, globalStyles, SheetContent, SheetModal, Text, type SheetModalProps } from '@/ui'
import { MomentField } from '../request/MomentField'

/**
 * The two ids are null until something is chosen; the moments have a value from the start.
 */
type Form = { agency_id: number | null; holiday_type_id: number | null; from: Date; to: Date }
type ChangeForm = (fields: Partial<Form>) => void

/** Asks an agency for leave. What is filled in stays for the next time. */
export function LeavesApply({ reference }: Pick<SheetModalProps, 'reference'>) {
  const t = useT()
  // The function runs once, when the component mounts, so the defaults date from then and not from
  // each opening. Mounted on 03 Mar at 10:00, it proposes leave until 04 Mar at 10:00.
  const [form, setForm] = useState<Form>(() => ({
    agency_id: null,
    holiday_type_id: null,
    from: now(),
    to: add(now(), 1, 'days'),
  }))
  // `change` merges into the current state rather than into the `form` of this render, so two
  // changes in quick succession both survive.
  return (
    <SheetModal
      reference={reference}
      sheetHeight="80%"
      headerTitle={t('brv_label_apply_leave')}
      headerRightIcon={<></>}
      scrollable
      showBottomButton
      childrenContentContainerStyle={[globalStyles.gap8, globalStyles.paddingBottom16]}
      render={(close) => (
        <Fields form={form} change={(fields) => setForm((current) => ({ ...current, ...fields }))} close={close} />
      )}
    />
  )
}

/**
 * The brackets mark "at" as plain text among the date tokens.
 */
const PATTERN = 'YYYY-MM-DD [at] HH:mm'

function Fields({ form, change, close }: { form: Form; change: ChangeForm; close: () => void }) {
  const t = useT()
  // The 0 keeps the id a number when there is no active user; both the profile query and the
  // request then get 0.
  const { getActiveUserID: requester_id = 0 } = useUserSettingsContext()
  const profile = queries.auth.useCurrentUserProfile({ id: requester_id })
  const types = queries.holidays.useFetchHolidayTypes()
  const request = mutations.holidays.useApplyLeaveRequest()
  // Keyed by agency id, so two entries for one agency make one option, with the later name. While
  // the profile is loading the map is built from undefined and is empty.
  const agencies = new Map(
    // One whom the agency has let go has none.
    profile.data?.agency_talents?.flatMap(({ agency }) => (agency ? [[agency.id, agency.user?.name ?? '']] : [])),
  )

  const apply = () => {
    const { agency_id, holiday_type_id, from, to } = form
    // `toISOString` writes both moments in UTC, whatever zone the phone is in. A failure leaves
    // the sheet open, as only `onSuccess` closes it.
    return helpers.submit(
      request,
      {
        agency_id,
        holiday_type_id,
        request_from_date: from.toISOString(),
        request_to_date: to.toISOString(),
        requester_id,
      },
      {
        onSuccess: close,
        successTitle: 'brv_toast_leave_request_sent',
        errorTitle: 'brv_toast_leave_request_failed',
        showTranslatedApiError: true,
      },
    )
  }
  // The buttons are disabled while a request is pending, so that it isn't sent twice. The kind of
  // leave passes through `|| null`, which turns an empty value or 0 back into "nothing chosen".
  return (
    <SheetContent
      renderBottomButton={
        <BottomButtons
          disabled={request.isPending}
          secondaryButtonProps={{
            display: true,
            title: t('brv_label_cancel'),
            textStyle: globalStyles.colorDefault,
            onPress: close,
          }}
          primaryButtonProps={{ display: true, title: t('brv_label_apply_for_leave'), onPress: apply }}
        />
      }
    >
      <FilledIn form={form} />
      <Dropdown
        label={t('brv_label_agency_name')}
        options={[...agencies].map(([value, label]) => ({ value, label }))}
        query={profile}
        selected={form.agency_id}
        onValueChange={(agency_id) => change({ agency_id })}
      />
      <Dropdown
        label={t('brv_label_leave_type')}
        query={types}
        options={types.data?.list.map((type) => ({ value: type.id, label: helpers.getLeaveTypeVerbiage(type, t) }))}
        selected={form.holiday_type_id}
        onValueChange={(holiday_type_id) => change({ holiday_type_id: holiday_type_id || null })}
      />
      <MomentField
        label={t('brv_label_start_date_time')}
        pattern={PATTERN}
        date={form.from}
        onChange={(from) => change({ from })}
      />
      <MomentField
        label={t('brv_label_end_date_time')}
        pattern={PATTERN}
        date={form.to}
        onChange={(to) => change({ to })}
      />
      <Text size="size7" color="light2" text={t('brv_label_timerange_apply_each_leave_dialog')} />
    </SheetContent>
  )
}
