/*
 * Shows the facts of one interview, or of a suggested time, in a sheet that changes nothing
 * itself. An entry pairs the record with its status: the status is shown as a badge, and the other
 * rows come from the record, partly through useInterviewSchedule. Editing and deleting are up to
 * the caller, whose handlers also decide which buttons appear.
 */
import { View } from 'react-native'
import { useT } from '@/i18n'
import {
  BarButton,
  DetailRow,
  Footer,
  globalStyles,
  SheetContent,
  SheetModal,
  StatusBadge,
  type SheetModalProps,
} from '@/ui'
import { InterviewPlace } from './InterviewPlace'
import { keyOf, spanOf, type InterviewEntry } from './rules'
import { useInterviewSchedule } from './useInterviewSchedule'

type InterviewDetailSheetProps = {
  reference: SheetModalProps['reference']
  /**
   * May be absent, for instance before one is chosen: the sheet is then rendered without any
   * facts.
   */
  schedule?: InterviewEntry
  /** It is being changed, or called off. */
  isBusy?: boolean
  /** Each has a button where it is given. */
  onPressEditInterview?: () => unknown
  onPressDeleteInterview?: () => unknown
}

/** All about one interview, or about a time that is suggested for it. */
export function InterviewDetailSheet(props: InterviewDetailSheetProps) {
  const { reference, schedule, isBusy, onPressEditInterview, onPressDeleteInterview } = props
  const t = useT()
  // The bottom bar appears as soon as one of the two handlers is given, and each button checks for
  // its own. With the delete handler alone, the bar holds just that button. Pressing one doesn't
  // close the sheet here; that is left to the handler.
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_interview')}
      headerRightIcon={<></>}
      scrollable
      render={() => (
        <SheetContent
          showBottomButton={Boolean(onPressEditInterview ?? onPressDeleteInterview)}
          renderBottomButton={
            <Footer>
              {onPressDeleteInterview ? (
                <BarButton title={t('brv_label_delete_interview')} disabled={isBusy} onPress={onPressDeleteInterview} />
              ) : null}
              {onPressEditInterview ? (
                <BarButton
                  isFilled
                  title={t('brv_label_edit_interview')}
                  disabled={isBusy}
                  onPress={onPressEditInterview}
                />
              ) : null}
            </Footer>
          }
        >
          {schedule ? <Facts entry={schedule} /> : null}
        </SheetContent>
      )}
    />
  )
}

/**
 * Kept apart from the sheet because useInterviewSchedule needs a record: a hook can't be called
 * conditionally, but this component can be rendered conditionally.
 */
function Facts({ entry }: { entry: InterviewEntry }) {
  const t = useT()
  const { record, status } = entry
  // The key is part of two translation keys: an appearance with the key 'x' reads brv_label_x, and
  // the row below it is labelled brv_label_x_option. Where there is no key, the type's own text is
  // shown and that row is called a location.
  const appearance = keyOf(record.appearance)
  const { memos } = useInterviewSchedule(record)
  // Names are read with optional chaining, since a record may come without its booking or
  // customer. The last row shows InterviewPlace when the record has an appearance_option, and
  // otherwise relies on the plain value.
  return (
    <>
      <DetailRow
        label={t('brv_label_status')}
        renderValue={
          <View style={globalStyles.row}>
            <StatusBadge status={status} style={{ marginLeft: 0 }} />
          </View>
        }
      />
      <DetailRow label={t('brv_label_date_and_time')} value={spanOf(record)} />
      <DetailRow label={t('brv_label_customer')} value={record.booking?.booking_sector?.customer?.name} />
      <DetailRow label={t('brv_label_supplier')} value={memos.getInterviewSupplierName} />
      <DetailRow label={t('brv_label_talent')} value={memos.getInterviewTalentName} />
      <DetailRow
        label={t('brv_appearance')}
        value={appearance ? t(`brv_label_${appearance}`) : memos.getInterviewAppearenceType}
        capitalize={false}
      />
      <DetailRow
        label={t(appearance ? `brv_label_${appearance}_option` : 'brv_label_location')}
        value={memos.getInterviewAppearenceOption}
        renderValue={record.appearance_option ? <InterviewPlace slot={record} /> : undefined}
        capitalize={false}
      />
    </>
  )
}
