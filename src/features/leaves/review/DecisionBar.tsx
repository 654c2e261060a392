/*
 * Draws the footer with which a manager approves, rejects or cancels the chosen days. It decides
 * nothing itself: flags, titles and handlers come from the review that is passed in. One flag
 * disables the buttons together, while `busy` names the one that shows a spinner.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Button, Footer, globalStyles, GROWTH, TextGrowth, theme } from '@/ui'
import type { useLeavesReview } from './useLeavesReview'

const { gray2, gray3, gray5, white } = theme.colors.palettes

/** Decides on the chosen days. Cancelling is for those who manage the department. */
export function DecisionBar({ review }: { review: ReturnType<typeof useLeavesReview> }) {
  const t = useT()
  // `busy` holds one decision at a time, so at most one button spins. `canCancel` removes its
  // button altogether, whereas `isLocked` leaves the buttons visible but disabled.
  const { isLocked, canCancel, busy } = review.states
  const { approveTitle, rejectTitle } = review.memos
  // Rejecting has a step in between: the button here calls `handleOpenRejectModal`, and
  // `onRejectBtnPress` belongs to the button of the reason sheet.
  const { onApproveBtnPress, handleOpenRejectModal, handleCancelLeaveRequest } = review.eventHandlers
  return (
    <Footer>
      {canCancel ? (
        <Button
          newDesignStytem
          type="outline"
          accessibilityLabel={t('brv_label_delete_leaves_request')}
          icon={<MaterialIcons name="delete-outline" size={22} color={isLocked ? gray3 : gray5} />}
          loading={busy === 'cancel'}
          disabled={isLocked}
          buttonStyle={styles.square}
          onPress={handleCancelLeaveRequest}
        />
      ) : null}
      <TextGrowth value={GROWTH.narrow}>
        <Button
          newDesignStytem
          type="outline"
          titleLines={2}
          title={rejectTitle}
          loading={busy === 'reject'}
          disabled={isLocked}
          containerStyle={globalStyles.flex1}
          buttonStyle={globalStyles.secondaryButton}
          onPress={handleOpenRejectModal}
        />
        <Button
          newDesignStytem
          titleLines={2}
          title={approveTitle}
          loading={busy === 'approve'}
          disabled={isLocked}
          containerStyle={globalStyles.flex1}
          buttonStyle={globalStyles.button}
          titleStyle={globalStyles.colorWhite}
          disabledStyle={{ backgroundColor: gray2 }}
          disabledTitleStyle={{ color: white }}
          onPress={onApproveBtnPress}
        />
      </TextGrowth>
    </Footer>
  )
}

/**
 * The width comes after the spread, so it wins over one from the shared style.
 */
const styles = {
  square: { ...globalStyles.iconContainer, width: 48 },
} satisfies Record<string, ViewStyle>
