import Ionicons from '@expo/vector-icons/Ionicons'
import { helpers } from '@/api'
import type { Booking } from '@/api/bookings'
import { seeksProposals } from '@/features/bookings'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { theme } from '@/ui'
import { ReplyButton, ReplyButtons } from '../ReplyButtons'
import type { Progress } from '../useProgress'
import { differingShifts, getNumber } from './rules'

export type RequestButtonsProps = {
  booking: Booking
  progress?: Progress
  isSupplier: boolean
  onViewItemDetails: (booking: Booking) => void
  /** For one of a group both answer them all. */
  onAccept: (booking: Booking) => unknown
  onIgnore: (booking: Booking) => unknown
  /** A supplier's; it chooses a talent next. */
  onAssignButtonPress: (booking: Booking) => void
  onSubmitProposal: (booking: Booking) => void
}

const IGNORE = {
  one: 'brv_label_ignore',
  all: 'brv_label_ignore_all',
  title: 'brv_label_ignore_all_bookings_title',
  desc: 'brv_label_ignore_all_bookings_msg',
}
const ACCEPT = {
  one: 'brv_label_accept',
  all: 'brv_label_accept_all',
  title: 'brv_accept_all_bookings',
  desc: 'brv_accept_all_bookings_caption',
}

/** How a request can be answered: on the marketplace with a proposal, by suppliers with one of their talents. */
export function RequestButtons(props: RequestButtonsProps) {
  const { booking, progress, isSupplier, onViewItemDetails, onAssignButtonPress, onSubmitProposal } = props
  const t = useT()
  const isGroup = Boolean(booking.booking_group_id)
  const isMarketplace = seeksProposals(booking)
  const number = getNumber(booking, isGroup, t)

  const replyWith = (kind: typeof IGNORE, send: (booking: Booking) => unknown) => ({
    title: t(isGroup ? kind.all : kind.one),
    disabled: Boolean(progress),
    onPress: async () => {
      // Nobody takes hours that they haven't read.
      const shifts = kind === ACCEPT ? differingShifts(booking) : []
      const isSure =
        !(isGroup || shifts.length) ||
        (await helpers.confirmationModal({
          title: t(isGroup ? kind.title : kind.one),
          desc: [isGroup && t(kind.desc), shifts.join('\n')].filter(Boolean).join('\n\n'),
          confirm_button: { text: t(isGroup ? kind.all : kind.one) },
          decline_button: { text: t('brv_label_cancel'), style: 'cancel' },
          order: ['decline_button', 'confirm_button'],
        }))
      if (isSure) await send(booking)
    },
  })

  return (
    <ReplyButtons>
      <ReplyButton about={number} title={t('brv_label_details')} onPress={() => onViewItemDetails(booking)} />
      {isSupplier && isMarketplace ? (
        <ReplyButton
          about={number}
          onPress={() =>
            navigate('ProposalsRoute', { screen: 'BookingProposals', params: { booking: { id: booking.id } } })
          }
          accessibilityLabel={`${t('brv_label_chat')}, ${number}`}
          icon={<Ionicons name="chatbubble" size={12} color={theme.colors.palettes.gray5} />}
          style={CHAT}
        />
      ) : null}
      <ReplyButton about={number} {...replyWith(IGNORE, props.onIgnore)} loading={progress === 'decline'} />
      {isMarketplace ? (
        <ReplyButton
          type="solid"
          about={number}
          title={t('brv_label_make_proposal')}
          // A supplier's talents write them: they are asked first.
          onPress={() => (isSupplier ? onAssignButtonPress(booking) : onSubmitProposal(booking))}
        />
      ) : isSupplier ? (
        <ReplyButton
          type="solid"
          about={number}
          title={t('brv_label_assign_talent')}
          disabled={Boolean(progress)}
          onPress={() => onAssignButtonPress(booking)}
        />
      ) : (
        <ReplyButton
          type="solid"
          about={number}
          {...replyWith(ACCEPT, props.onAccept)}
          loading={progress === 'accept'}
        />
      )}
    </ReplyButtons>
  )
}

const CHAT = { flexGrow: 0, minWidth: 36 }
