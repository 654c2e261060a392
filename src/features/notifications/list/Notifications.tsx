/*
 * Renders the notifications as a list, with one review sheet beside it that all rows share. A row
 * that needs the sheet passes its notification to `refs.review.open`, and the sheet reads it from
 * `refs.review.item`.
 */
import { View, type ViewStyle } from 'react-native'
import type { Notification } from '@/api/notifications'
import { QueryList, theme } from '@/ui'
import { LeaveSettingReview } from '../sick-leave/LeaveSettingReview'
import { NotificationItem } from './NotificationItem'
import { useNotifications } from './useNotifications'

/** What happened, the newest first. */
export function Notifications() {
  const { states, apis, refs } = useNotifications()
  return (
    <>
      <QueryList
        query={apis.query}
        data={states.notifications}
        keyExtractor={keyOf}
        ItemSeparatorComponent={Separator}
        renderItem={({ item }) => <NotificationItem item={item} onOpenLeaveSettingsReviewSheet={refs.review.open} />}
      />
      <LeaveSettingReview data={refs.review.item} sheetReference={refs.review.reference} />
    </>
  )
}

const keyOf = ({ id }: Notification) => String(id)

/**
 * Defined outside the component: a function made on each render would be a new component type, and
 * React would mount the separators again.
 */
const Separator = () => <View style={styles.separator} />

const styles = {
  separator: { height: 1, marginHorizontal: 16, backgroundColor: theme.colors.border.default },
} satisfies Record<string, ViewStyle>
