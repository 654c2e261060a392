/*
 * Draws a colleague with their services and a button for more actions. The row holds no state: it
 * calls `onChoose` or `onDrop` and relies on the parent to send back `isChosen`. While chosen, a
 * check mark stands in for the avatar.
 */
import Feather from '@expo/vector-icons/Feather'
import { View, type ViewStyle } from 'react-native'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { Avatar, globalStyles, LineIcon, Text, theme, Touchable } from '@/ui'

type ColleagueRowProps = {
  colleague: Talent
  isChosen: boolean
  /**
   * Called on every long press, also when the colleague is already chosen, so a repeat must not
   * add them twice.
   */
  onChoose: () => void
  /**
   * Called on every tap, also when the colleague isn't chosen, so it has to cope with nobody to
   * take off.
   */
  onDrop: () => void
  onMore: () => void
}

/** A long press chooses the colleague, a tap takes that back. */
export function ColleagueRow({ colleague, isChosen, onChoose, onDrop, onMore }: ColleagueRowProps) {
  const t = useT()
  const { name, avatar_url, services } = colleague
  // One line for each service, all ending in the same label, so two services give two lines. A
  // missing or empty list gives the single "not set" line.
  const lines = services?.length
    ? services.map((service) => `${service.name} • ${t('brv_label_see_availability')}`)
    : [t('brv_text_not_set')]
  // The two touchables stand side by side, not one in the other, so a press on the dots doesn't
  // count as a tap that drops the colleague.
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityRole="checkbox"
        aria-checked={isChosen}
        accessibilityLabel={name || 'User'}
        onLongPress={onChoose}
        onPress={onDrop}
        style={styles.colleague}
      >
        {isChosen ? (
          <View style={styles.mark}>
            <LineIcon name="check" size={24} stroke={3} color={palettes.white} />
          </View>
        ) : (
          <Avatar shape="square" size={SIZE} avatarUrl={avatar_url} />
        )}
        <View style={globalStyles.flex1}>
          <Text size="size5" weight="semibold" color="default" numberOfLines={1} text={name || 'User'} />
          {lines.map((line, index) => (
            <Text key={index} size="size7" color="light2" text={line} />
          ))}
        </View>
      </Touchable>
      <Touchable accessibilityLabel={`${t('brv_label_more_actions')}, ${name}`} onPress={onMore}>
        <Feather name="more-horizontal" size={22} color={palettes.gray5} />
      </Touchable>
    </View>
  )
}

const { palettes } = theme.colors
/**
 * Shared by the avatar and the check mark, so the text beside them stays in place when one
 * replaces the other.
 */
const SIZE = 40

const styles = {
  row: { ...globalStyles.rowAlignCenter, gap: 12, paddingHorizontal: 16, paddingVertical: 10 },
  colleague: { ...globalStyles.rowAlignCenter, flex: 1, gap: 12 },
  mark: { ...globalStyles.center, width: SIZE, height: SIZE, borderRadius: 4, backgroundColor: palettes.blue3 },
} satisfies Record<string, ViewStyle>
