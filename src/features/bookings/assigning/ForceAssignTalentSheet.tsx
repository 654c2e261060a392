/*
 * Lets the user pick one talent for a booking draft from a searchable list in a sheet. The search
 * state and the draft go into `useForceAssignTalentSheet`, which gives back the talents and their
 * query for the list. A press on a row passes the choice to the opener, and the mark comes back
 * through `requestsSentTo`; the sheet keeps no choice of its own.
 */
import type { Time } from '@/api/helpers/time'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { SheetContent, SheetModal, Touchable, type SheetModalProps } from '@/ui'
import { TalentHead, TALENT_ROW } from './TalentHead'
import { TalentSearchList } from './TalentSearchList'
import { useForceAssignTalentSheet } from './useForceAssignTalentSheet'
import { useTalentSearch, type TalentSearch } from './useTalentSearch'

/**
 * Everything is optional, as a draft may lack any of it.
 */
type BookingDraft = {
  id?: number
  service?: { id?: number | null } | null
  start_date?: Time
  end_date?: Time
  questions?: unknown[] | null
}

export type ForceAssignTalentSheetProps = {
  booking?: BookingDraft | null
  reference: SheetModalProps['reference']
  /** The chosen talent, by the id. The record may hold other things besides. */
  requestsSentTo?: Readonly<Record<string, unknown>> | null
  /**
   * Talent 5 for booking 7 gives `booking_id` 7 and `talent_ids` [5]; for a draft without an id
   * `booking_id` is undefined.
   */
  onSendRequest?: (choice: { booking_id?: number; item: Talent; talent_ids: number[] }) => unknown
}

/** Who could take a booking that is still being filled in. It stays open after a choice. */
export function ForceAssignTalentSheet(props: ForceAssignTalentSheetProps) {
  const t = useT()
  // Held here and not in `Talents`, so that the search does not depend on how long the sheet's
  // content stays mounted.
  const search = useTalentSearch()
  return (
    <SheetModal
      reference={props.reference}
      headerTitle={t('brv_label_talents')}
      headerRightIcon={<></>}
      render={() => <Talents {...props} search={search} />}
    />
  )
}

type TalentsProps = ForceAssignTalentSheetProps & { search: TalentSearch }

function Talents({ booking, requestsSentTo, onSendRequest, search }: TalentsProps) {
  const { states, apis } = useForceAssignTalentSheet(booking, search)
  return (
    <SheetContent>
      <TalentSearchList
        search={search}
        talents={states.talents}
        query={apis.query}
        renderTalent={(talent) => (
          <TalentsItem
            item={talent}
            requestSent={Boolean(requestsSentTo?.[talent.id])}
            onSendRequestBtnPress={(item) => onSendRequest?.({ booking_id: booking?.id, item, talent_ids: [item.id] })}
          />
        )}
      />
    </SheetContent>
  )
}

type TalentsItemProps = {
  item: Talent
  requestSent?: boolean
  onSendRequestBtnPress: (talent: Talent) => unknown
}

/**
 * `isMarked` is a boolean here even when nothing is chosen, so `TalentHead` keeps room for the
 * mark and the names do not shift. A marked row can still be pressed and reports the talent again.
 */
const TalentsItem = ({ item, requestSent = false, onSendRequestBtnPress }: TalentsItemProps) => (
  <Touchable
    accessibilityRole="radio"
    aria-checked={requestSent}
    hitSlop={0}
    onPress={() => onSendRequestBtnPress(item)}
    style={TALENT_ROW}
  >
    <TalentHead talent={item} isMarked={requestSent} />
  </Touchable>
)
