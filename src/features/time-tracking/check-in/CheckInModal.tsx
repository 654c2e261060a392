/*
 * One sheet serves both ends of a shift, and the item it is opened with decides which: a timesheet
 * means check-out, nothing means check-in. The parent opens it through the handle, the item
 * reaches the content as ending, and useCheckInSheet turns it into values and handlers. The
 * content keeps no state of its own: changes go back through onUpdateCheckinFormState, and the
 * bottom button hands over to onConfirmCheckIn. At check-out the projects and tags are locked and
 * only show what was recorded.
 */
import { useImperativeHandle, type Ref } from 'react'
import type { ViewStyle } from 'react-native'
import { today } from '@/api/helpers/time'
import type { Timesheet } from '@/api/timesheets'
import { useT } from '@/i18n'
import { FloatingTextInput, globalStyles, SearchablePicker, SheetContent, SheetModal, useSheet } from '@/ui'
import { BookingPicker } from '../BookingPicker'
import { CheckinMenu } from '../CheckinMenu'
import { DifferenceNote } from '../DifferenceNote'
import type { CheckInSheet } from '../TimeTrackerContext'
import { useCheckInSheet, type CheckInSheetProps } from './useCheckInSheet'

/** A talent begins a shift, or says why it ends earlier or later than booked. */
export function CheckInModal({ handle }: { handle: Ref<CheckInSheet> }) {
  const t = useT()
  /** Holds the shift that it ends; without one it begins a shift. */
  const sheet = useSheet<Timesheet | undefined>()
  const { item: ending, open } = sheet
  // Only open gets out, so closing is left to the close that render receives. Without a dependency
  // list the handle is renewed after each render, so the parent doesn't keep an outdated open.
  useImperativeHandle(handle, () => ({ open }))
  return (
    <SheetModal
      reference={sheet.reference}
      headerTitle={t(ending ? 'brv_label_checkout' : 'brv_label_check_in')}
      scrollable
      childrenContentContainerStyle={styles.content}
      showBottomButton
      render={(close) => <CheckIn key={ending?.id} ending={ending} close={close} />}
    />
  )
}

/**
 * Keyed by the shift's id above: a sheet opened for shift 8 after shift 7 mounts anew, so the
 * hook's state starts over with the draft of 8. At check-out the description can still be changed,
 * but the reset handler is left out.
 */
function CheckIn({ ending, close }: CheckInSheetProps) {
  const t = useT()
  const { states, memos, eventHandlers, apis } = useCheckInSheet({ ending, close })
  const { shiftBookings, shift } = states
  const { onUpdateCheckinFormState } = eventHandlers
  const isCheckoutModal = Boolean(ending)
  return (
    <SheetContent
      headerRightIcon={isCheckoutModal ? <></> : undefined}
      onHeaderRightPress={isCheckoutModal ? undefined : eventHandlers.onReset}
      bottomButtonTitle={t(isCheckoutModal ? 'brv_label_checkout' : 'brv_label_check_in')}
      // A shift that ends has its booking, whatever can be told of it by now.
      loading={!isCheckoutModal && apis.bookings.query.isLoading}
      onBottomButtonPress={eventHandlers.onConfirmCheckIn}
    >
      <BookingPicker
        {...apis.bookings}
        options={shiftBookings}
        selected={shift}
        // A list that failed to load says so inside.
        disabled={(isCheckoutModal || !shiftBookings.length) && !apis.bookings.query.error}
        onValueChange={(value) => onUpdateCheckinFormState('shift', value)}
      />
      {isCheckoutModal ? (
        <>
          <CheckinMenu
            disabled
            day={today()}
            startLabel={[t('brv_label_check_in'), states.checkInDay].filter(Boolean).join(', ')}
            endLabel={[t('brv_label_check_out'), states.checkOutDay].filter(Boolean).join(', ')}
            startTime={states.checkInTime}
            endTime={states.checkOutTime}
          />
          {states.hasDifference ? <DifferenceNote /> : null}
        </>
      ) : null}
      <LabelPicker
        label="brv_label_projects"
        options={memos.projects}
        selected={states.project}
        disabled={isCheckoutModal}
        onChoose={(label) => onUpdateCheckinFormState('projects', [label])}
      />
      <LabelPicker
        label="brv_label_tags"
        options={memos.tags}
        selected={states.tag}
        disabled={isCheckoutModal}
        onChoose={(label) => onUpdateCheckinFormState('tags', [label])}
      />
      <FloatingTextInput
        multiline
        numberOfLines={3}
        label={t('brv_label_description')}
        value={states.description}
        onChangeText={(text) => onUpdateCheckinFormState('description', text)}
        inputContainerStyle={styles.description}
      />
    </SheetContent>
  )
}

type LabelPickerProps = {
  /** A key. */
  label: string
  options: { value: string; label: string }[]
  /**
   * A label and not an id, since the same string also serves as selectedItemLabel. Null means that
   * nothing is chosen.
   */
  selected: string | null
  /** What the shift began with stays. */
  disabled: boolean
  /**
   * The caller stores the answer as an array of one, so a choice replaces the one before: after A,
   * choosing B gives [B] and not [A, B].
   */
  onChoose: (label: string) => void
}

const LabelPicker = ({ label, options, selected, disabled, onChoose }: LabelPickerProps) => {
  const t = useT()
  return (
    <SearchablePicker
      label={t(label)}
      headerTitle={label}
      options={options}
      selected={selected}
      selectedItemLabel={selected ?? undefined}
      disabled={disabled}
      closeOnSelection
      showSelectedIcon
      showUnSelectedIcon={false}
      listItemStyle={globalStyles.justifyFlexStart}
      onValueChange={onChoose}
    />
  )
}

const styles = {
  content: { gap: 16, paddingTop: 6, paddingBottom: 24 },
  description: { height: 110 },
} satisfies Record<string, ViewStyle>
