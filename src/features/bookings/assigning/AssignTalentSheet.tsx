import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import {
  Footer,
  globalStyles,
  ListEmptyComponent,
  SheetContent,
  SheetModal,
  Text,
  theme,
  Touchable,
  type SheetModalProps,
} from '@/ui'
import { useIsGone } from '../useIsGone'
import { TalentSearchList } from './TalentSearchList'
import { TalentsItem } from './TalentsItem'
import { useAssignTalentSheet } from './useAssignTalentSheet'
import { useTalentSearch, type TalentSearch } from './useTalentSearch'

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
  /** This and the next may answer a promise: their buttons take no further press until that is settled. */
  onSendRequest?: (request: TalentsRequest, kind?: 'all') => unknown
  /** Missing where talents can only be asked. */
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
  const t = useT()
  const search = useTalentSearch()
  return (
    <SheetModal
      reference={props.reference}
      headerTitle={t('brv_label_assign_talent')}
      headerRightIcon={<></>}
      onClose={props.onClose}
      render={() => <Talents {...props} search={search} />}
    />
  )
}

type TalentsProps<Booking extends AssignedBooking> = AssignTalentSheetProps<Booking> & { search: TalentSearch }

function Talents<Booking extends AssignedBooking>({ search, ...props }: TalentsProps<Booking>) {
  const { booking, requestsSentTo = {}, renderSelectedIcon = false, showBottomButton = true } = props
  const { states, eventHandlers, apis } = useAssignTalentSheet(props, search)
  const { talents, explainedIds } = states
  const isGone = useIsGone(apis.query)
  const t = useT()
  if (isGone) {
    return (
      <SheetContent>
        <ListEmptyComponent text={t('brv_label_you_are_no_longer_asked')} />
      </SheetContent>
    )
  }
  return (
    <SheetContent
      showBottomButton={showBottomButton && talents.some(({ sendable }) => sendable)}
      renderBottomButton={<SendToAll onPress={eventHandlers.sendRequestToAll} />}
    >
      <TalentSearchList
        search={search}
        talents={talents}
        query={apis.query}
        isBusy={props.isLoading}
        renderTalent={(talent) => (
          <TalentsItem
            item={talent}
            service={booking?.service}
            requestSent={Boolean(requestsSentTo[talent.id])}
            isExplained={explainedIds.includes(talent.id)}
            isBusy={props.isLoading}
            onExplain={eventHandlers.explain}
            renderSelectedIcon={renderSelectedIcon}
            onSendRequestBtnPress={eventHandlers.sendRequest}
            onAssignBtnPress={props.onAssign && eventHandlers.assign}
          />
        )}
      />
    </SheetContent>
  )
}

function SendToAll({ onPress }: { onPress: () => unknown }) {
  const t = useT()
  const title = t('brv_label_send_request_to_all_talents')
  return (
    <Footer>
      <Touchable
        accessibilityLabel={title}
        onPress={onPress}
        style={[globalStyles.width100, globalStyles.row, globalStyles.center, globalStyles.gap8]}
      >
        <MaterialIcons name="send" size={20} color={theme.colors.palettes.blue3} />
        <Text size="size5" weight="semibold" color="blue3" text={title} />
      </Touchable>
    </Footer>
  )
}
