/*
 * Draws one document as a row: its icon, title, expiry and whether it is public, with a menu of
 * actions at the end. The row keeps no state of its own. A press on its face hands the document to
 * `onOpen`, and a choice in the menu hands the action and the document to `onPressAction`.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type ViewStyle } from 'react-native'
import type { StoredFile } from '@/api/files'
import { useT } from '@/i18n'
import { FileIcon, getFileType, globalStyles, PopupMenu, Text, theme, Touchable } from '@/ui'
import { calculateExpiredDuration, formatDocExpiryDate } from './rules'
import type { DocumentAction } from './useTabDocuments'

/**
 * Pairs of an action's id and the key of its title. The ids have to be those of `DocumentAction`,
 * since the chosen one is passed on as it is; `as const` keeps them exact for the type check.
 */
const ACTIONS = [
  ['download', 'download'],
  ['edit', 'brv_label_edit'],
  ['delete', 'brv_label_delete'],
] as const

type DocumentItemProps = {
  item: StoredFile
  onOpen: (document: StoredFile) => unknown
  onPressAction: (action: DocumentAction, document: StoredFile) => unknown
}

/**
 * The menu stands beside the touchable face, not inside of it, so that opening the menu doesn't
 * open the document as well.
 */
export function DocumentItem({ item, onOpen, onPressAction }: DocumentItemProps) {
  const t = useT()
  const { display_name, type, path, image_url, is_viewable } = item
  // An image without a path gets no icon, other kinds get theirs regardless. The box around it
  // stays, so the title doesn't move.
  const kind = getFileType(type)
  return (
    <View style={styles.row}>
      <Touchable hitSlop={0} onPress={() => onOpen(item)} style={styles.face}>
        <View style={styles.icon}>{kind !== 'image' || path ? <FileIcon kind={kind} url={image_url} /> : null}</View>
        <View style={globalStyles.flex1}>
          <Text size="size6" weight="semibold" color="default" numberOfLines={1} text={display_name} />
          <View style={styles.line}>
            <Expiry date={item.expire_at} />
            <Ionicons
              role="img"
              aria-label={is_viewable ? 'Public' : 'Private'}
              name={is_viewable ? 'eye-outline' : 'eye-off-outline'}
              size={16}
              color={theme.colors.text.light2}
            />
          </View>
        </View>
      </Touchable>
      <PopupMenu
        options={ACTIONS.map(([id, title]) => ({ id, title: t(title) }))}
        optionItem={item}
        onPressView={onPressAction}
      >
        <Touchable accessibilityLabel={`${t('brv_label_options')}, ${display_name}`}>
          <MaterialIcons name="more-vert" size={24} color={theme.colors.palettes.gray4} />
        </Touchable>
      </PopupMenu>
    </View>
  )
}

/**
 * Says one of three things: that there is no expiry, that the document has expired, with date and
 * time in red, or until when it is valid.
 */
function Expiry({ date }: { date: string | null }) {
  const t = useT()
  const expiry = formatDocExpiryDate(date)
  // Also stands for a date that can't be read, as the rules give null for both.
  if (!expiry) return <Text size="size7" color="light2" text={t('brv_label_no_expiry')} />
  if (expiry.isExpired) return <Text size="size7" color="error" text={`${t('brv_label_expired')}: ${expiry.date}`} />
  // "3 days" splits into "3" and "days", which makes the key "{count} days". With more than 20
  // days left the text is empty, so `unit` is undefined and just the date is shown.
  const [count, unit] = calculateExpiredDuration(date).split(' ')
  return (
    <Text size="size7" color="light2">
      {`${t('brv_label_expiry')}: ${expiry.date} `}
      {unit ? (
        <Text size="size7" color="error" text={`${t(`{count} ${unit}`, { count })} ${t('brv_label_left')}`} />
      ) : null}
    </Text>
  )
}

const styles = {
  row: { ...globalStyles.rowAlignCenter, ...globalStyles.borderBottom1, paddingRight: 12 },
  face: { ...globalStyles.rowAlignCenter, flex: 1, gap: 8, paddingVertical: 12, paddingLeft: 12 },
  // As wide as a picture, so that names stand in line.
  icon: { width: 40, alignItems: 'center' },
  line: { ...globalStyles.rowAlignCenter, gap: 8 },
} satisfies Record<string, ViewStyle>
