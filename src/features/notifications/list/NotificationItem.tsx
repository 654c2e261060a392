/*
 * Shows one notification as a row that can be pressed: avatar, message, age and, where they apply,
 * a dot for unread and a pill for needed action. The texts come from '../message' and the time
 * helper, and the press is handled by `useNotificationItem`, so the row itself only decides what
 * is visible. The dot depends on `read_at` alone and the pill on `isActionNeeded`, so a row that
 * was read can still ask for action.
 */
import { View, type TextStyle } from 'react-native'
import { helpers } from '@/api'
import { useT } from '@/i18n'
import { Avatar, globalStyles, Text, theme, Touchable } from '@/ui'
import { getNotificationMsg, isActionNeeded } from '../message'
import { useNotificationItem, type NotificationItemProps } from './useNotificationItem'

export function NotificationItem(props: NotificationItemProps) {
  const { item } = props
  const t = useT()
  const { getTimeAgo } = helpers.useTime()
  const { eventHandlers } = useNotificationItem(props)
  return (
    <Touchable onPress={eventHandlers.handleItemPress} hitSlop={0} style={styles.row}>
      {item.read_at ? null : <View role="img" aria-label={t('brv_label_unread')} style={styles.unread} />}
      <Avatar shape="square" size={32} avatarUrl={item.data?.avatar_url} />
      <View style={globalStyles.flex1}>
        <Text size="size6" color="default" text={getNotificationMsg(item, t)} />
        {isActionNeeded(item) ? (
          <View style={styles.pill}>
            <Text size="size7" weight="semibold" color="yellow5" text={t('brv_label_need_action')} />
          </View>
        ) : null}
      </View>
      <Text size="size7" color="light2" numberOfLines={1} text={getTimeAgo(item.created_at)} style={styles.age} />
    </Touchable>
  )
}

const { palettes } = theme.colors

/**
 * The dot is positioned absolutely, so the row doesn't shift when it goes away. It spans 4 to 12
 * from the left, within the row's padding of 16, and its centre at 24 + 4 = 28 matches the
 * avatar's at 12 + 16.
 */
const styles = {
  row: { flexDirection: 'row', gap: 12, paddingVertical: 12, paddingHorizontal: 16, outlineOffset: -2 },
  unread: {
    position: 'absolute',
    left: 4,
    top: 24,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: palettes.red3,
  },
  pill: {
    alignSelf: 'flex-start',
    marginTop: 6,
    paddingVertical: 2,
    paddingHorizontal: 10,
    borderRadius: 25,
    backgroundColor: palettes.yellow1,
  },
  age: { maxWidth: 80 },
} satisfies Record<string, TextStyle>
