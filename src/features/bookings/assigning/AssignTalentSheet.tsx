import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { globalStyles, SheetModal, Text, Touchable, useTheme, type SheetModalProps } from '@/ui'
import { TalentSearchList } from './TalentSearchList'
import { TalentsItem } from './TalentsItem'
import { useAssignTalentSheet } from './useAssignTalentSheet'

export type AssignedBooking = { id?: number; service?: { name?: string | null } | null }

/** Without an `item` it goes to all who can be asked. */
type TalentsRequest = { booking_id: number; talent_ids: number[]; item?: Talent }

/** Where booking and talent have a field of the same name, `item` has the booking's. */
type Assignment<Booking> = {
  booking_id: number
  talent_id: number
  item: Omit<Talent, keyof Booking> & Booking
}

export type AssignTalentSheetProps<Booking extends AssignedBooking> = {
  /** Without an id there is nothing to search for. */
  booking?: Booking | null
  reference: SheetModalProps['reference']
  /** The talents who have been asked, by their ids. */
  requestsSentTo?: Readonly<Record<number, boolean>>
  /** Both may answer a promise: their buttons take no further press until that is settled. */
  onSendRequest?: (request: TalentsRequest, kind?: 'all') => unknown
  onAssign?: (assignment: Assignment<Booking>) => unknown
  onClose?: () => void
  /** The opener is busy with what was chosen. */
  isLoading?: boolean
  /** The whole row sends a request, and has a mark once that is sent. */
  renderSelectedIcon?: boolean
  showBottomButton?: boolean
}

/** Who could take a booking. What is chosen here is done by whoever opened the sheet. */
export function AssignTalentSheet<Booking extends AssignedBooking>(props: AssignTalentSheetProps<Booking>) {
  const {
    booking,
    reference,
    requestsSentTo = {},
    onClose,
    renderSelectedIcon = false,
    showBottomButton = true,
  } = props
  const t = useT()
  const { states, eventHandlers } = useAssignTalentSheet(props)
  const { search, explainedIds } = states
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_assign_talent')}
      headerRightIcon={<></>}
      onOpen={search.eventHandlers.onOpen}
      onClose={() => {
        search.eventHandlers.onClose()
        onClose?.()
      }}
      showBottomButton={showBottomButton && search.states.talents.length > 0}
      renderBottomButton={<SendToAll onPress={eventHandlers.sendRequestToAll} />}
    >
      <TalentSearchList
        search={search}
        renderTalent={(talent) => (
          <TalentsItem
            item={talent}
            service={booking?.service}
            requestSent={Boolean(requestsSentTo[talent.id])}
            isExplained={explainedIds.includes(talent.id)}
            onExplain={eventHandlers.explain}
            renderSelectedIcon={renderSelectedIcon}
            onSendRequestBtnPress={eventHandlers.sendRequest}
            onAssignBtnPress={eventHandlers.assign}
          />
        )}
      />
    </SheetModal>
  )
}

function SendToAll({ onPress }: { onPress: () => unknown }) {
  const t = useT()
  const { blue3 } = useTheme().colors.palettes
  return (
    <Touchable
      onPress={onPress}
      hitSlop={0}
      style={[globalStyles.buttonWrapper, globalStyles.row, globalStyles.center, globalStyles.gap8]}
    >
      <MaterialIcons name="send" size={20} color={blue3} />
      <Text size="size5" weight="semibold" color="blue3" text={t('brv_label_send_request_to_all_talents')} />
    </Touchable>
  )
}
