/*
 * Ends a proposal's page with the decision on it. A rejected proposal shows that state and its
 * reason; an open one shows the buttons to reject and to hire; otherwise there is no bar. The
 * buttons merely open their sheets, which do the sending themselves through the shared context.
 * Its states disable both buttons while either decision is underway, so the two can't be started
 * side by side.
 */
import { useState } from 'react'
import { View, type TextStyle } from 'react-native'
import { useT } from '@/i18n'
import { BottomButtons, Button, Footer, globalStyles, LineIcon, Text, theme, useSheet } from '@/ui'
import { useBookingProposalDetailContext } from '../detail/BookingProposalDetailContext'
import { hasStoppedHiring } from '../proposal'
import { ShowMoreButton } from '../ShowMoreButton'
import { HireTalentSheet } from './HireTalentSheet'
import { RejectProposalSheet } from './RejectProposalSheet'

/** Below a proposal: hires or rejects, or says that it was rejected. */
export function ProposalDecisionBar() {
  const t = useT()
  const { booking, canDecide, states, memos } = useBookingProposalDetailContext()
  const hiring = useSheet()
  const rejecting = useSheet()
  // Two conditions, since the user may be entitled to decide while the booking no longer seeks
  // anyone.
  const isOpen = canDecide && !hasStoppedHiring(booking)
  return (
    <>
      {memos.isProposalRejected ? <RejectedProposalButton reason={memos.getRejectedReason} /> : null}
      {memos.isProposalRejected || !isOpen ? null : (
        <BottomButtons
          disabled={!memos.getShowBottomButtons || states.isHiring || states.isRejecting}
          secondaryButtonProps={{
            display: true,
            title: t('brv_label_reject_talent'),
            // Nothing is rejected yet at this point: that takes the button within the sheet.
            onPress: () => rejecting.open(),
          }}
          primaryButtonProps={{
            display: true,
            title: t('brv_label_hire_talent'),
            onPress: () => hiring.open(),
          }}
        />
      )}
      {/* They are still closing when the buttons have gone. */}
      <HireTalentSheet reference={hiring.reference} />
      <RejectProposalSheet reference={rejecting.reference} />
    </>
  )
}

/**
 * The longest reason that is shown whole, in characters. One of 40 appears as it is; one of 41 is
 * cut to its first 40 with dots behind, and a button unfolds the rest.
 */
const SHORT = 40

/** The applicant reads it too. */
export function RejectedProposalButton({ reason }: { reason: string }) {
  // Everything but the reason is fixed, so this works without the proposal's context. The disabled
  // button serves as a label. An empty reason leaves just that label, and an unfolded long one
  // switches from a row to a column, giving the text the full width.
  const t = useT()
  const [isOpen, setIsOpen] = useState(false)
  const isLong = reason.length > SHORT
  return (
    <Footer style={globalStyles.col}>
      <Button
        newDesignStytem
        disabled
        type="outline"
        title={t('brv_label_rejected')}
        icon={<LineIcon name="close" size={20} color={theme.colors.palettes.red3} />}
        titleStyle={globalStyles.colorDanger}
        containerStyle={globalStyles.width100}
      />
      {reason ? (
        <View style={[styles.reason, isLong && isOpen && globalStyles.col]}>
          <Text size="size6" color="default" style={styles.text}>
            {isLong && !isOpen ? `${reason.slice(0, SHORT)}...` : reason}
          </Text>
          {isLong ? <ShowMoreButton isOpen={isOpen} onChange={setIsOpen} /> : null}
        </View>
      ) : null}
    </Footer>
  )
}

const styles = {
  text: { flexShrink: 1 },
  reason: { ...globalStyles.row, ...globalStyles.justifyBetween, width: '100%', gap: 8 },
} satisfies Record<string, TextStyle>
