/*
 * Lets a supplier ignore a requested booking or assign one of its talents to it. Pressing the
 * assign button of a booking stores its id, which opens the list of talents; choosing a talent
 * then sends the acceptance with both ids. The requests, their progress and the sending itself
 * belong to `useOlderRequests`.
 */
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { queries, useUserSettingsContext } from '@/api'
import type { Talent } from '@/api/users'
import type { ScreenProps } from '@/app/routes'
import { FACT, TITLE } from '@/features/bookings'
import { useT } from '@/i18n'
import { Avatar, Button, globalStyles, TalentsListModal, Text } from '@/ui'
import { RequestsList } from './RequestsList'
import { useOlderRequests } from './useOlderRequests'

/** The bookings that a supplier is asked to take, with its talents to give them to. */
export function Requests({ route }: ScreenProps<'SupplierRequests'>) {
  const t = useT()
  const { getActiveUserID: supplier_id } = useUserSettingsContext()
  // A missing or non-numeric parameter becomes NaN, and `||` turns that into undefined, as it does
  // with 0.
  const requests = useOlderRequests(Number(route.params?.new_potential_booking_id) || undefined)
  const { answer, leave } = requests.eventHandlers
  const pool = queries.users.useFetchInternalPool()
  // The booking for which a talent is being chosen; undefined keeps the list of talents closed.
  const [assignedId, setAssignedId] = useState<number>()
  const closeTalents = () => setAssignedId(undefined)
  // True while that booking has any progress, which disables the assign button in all rows, so
  // that no second talent is sent for it.
  const isAssigning = assignedId !== undefined && Boolean(requests.states.progress[assignedId])

  // The list stays open when the answer comes back falsy, so the user can try again. The setter
  // compares with the current id because time passes during the wait: if booking 7 was sent and
  // the user has since opened the list for 9, the list for 9 stays open.
  const assign = async ({ id: talent_id }: Talent) => {
    if (assignedId === undefined || !(await answer(assignedId, 'accept', { talent_id }))) return
    // By then the user may choose for another booking.
    setAssignedId((current) => (current === assignedId ? undefined : current))
  }
  // `leave` is called after a successful answer only; a failed one keeps the request where it is.
  const ignore = async (id: number) => {
    if (await answer(id, 'decline', { supplier_id })) leave(id)
  }

  return (
    <View style={globalStyles.container}>
      <RequestsList
        requests={requests}
        onIgnore={ignore}
        take={{ title: t('brv_label_assign_talent'), onPress: setAssignedId }}
      />
      <TalentsListModal
        show={assignedId !== undefined}
        onClose={closeTalents}
        title={t('brv_label_assign_talent')}
        showSaveButton={false}
        talentsData={pool.data}
        query={pool}
        renderListItem={({ item }) => (
          <TalentRow talent={item} isOutOfUse={isAssigning} onAssign={() => assign(item)} />
        )}
      />
    </View>
  )
}

type TalentRowProps = { talent: Talent; isOutOfUse: boolean; onAssign: () => unknown }

/**
 * The name is part of the accessibility label, as the visible title of the button is the same for
 * all talents. A talent without `services` gets an empty second line.
 */
function TalentRow({ talent, isOutOfUse, onAssign }: TalentRowProps) {
  const t = useT()
  const { name, avatar_url, services = [] } = talent
  return (
    <View style={styles.row}>
      <Avatar avatarUrl={avatar_url} shape="square" size={36} />
      <View style={globalStyles.flex1}>
        <Text {...TITLE} numberOfLines={1} text={name} />
        <Text {...FACT} numberOfLines={1} text={services.map((service) => t(service.name)).join(', ')} />
      </View>
      <Button
        newDesignStytem
        size="small"
        title={t('brv_label_assign')}
        accessibilityLabel={`${t('brv_label_assign')}, ${name}`}
        disabled={isOutOfUse}
        onPress={onAssign}
        containerStyle={styles.assign}
      />
    </View>
  )
}

const styles = {
  row: { ...globalStyles.rowAlignCenter, ...globalStyles.borderBottom1, gap: 12, paddingVertical: 10 },
  assign: { width: 100 },
} satisfies Record<string, ViewStyle>
