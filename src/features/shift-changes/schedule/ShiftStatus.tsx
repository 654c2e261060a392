/*
 * Shows a small strip with an icon and one word on a shift whose swap or transfer is under way,
 * and nothing otherwise. It keeps no state: requestsAbout picks the requests that concern this
 * shift, and changeInProgress turns them, with the user's id and role, into a word or nothing.
 * That word decides both the icon and the translation key.
 */
import Feather from '@expo/vector-icons/Feather'
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons'
import { View, type ViewStyle } from 'react-native'
import { useUserSettingsContext } from '@/api'
import { useT } from '@/i18n'
import { globalStyles, Text, theme } from '@/ui'
import type { EventSchema } from './events'
import { changeInProgress, requestsAbout } from './rules'

/** A banner on a shift that is being swapped or handed over. */
export function ShiftStatus({ booking }: { booking: EventSchema }) {
  const t = useT()
  const { getActiveUserID, getActiveRole } = useUserSettingsContext()
  const type = changeInProgress(requestsAbout(booking, getActiveUserID), getActiveUserID, getActiveRole)
  if (!type) return null
  return (
    <View style={styles.banner}>
      {type === 'swap' ? (
        <MaterialCommunityIcons aria-hidden name="swap-vertical" size={12} color={palettes.white} />
      ) : (
        <Feather aria-hidden name="corner-up-right" size={12} color={palettes.white} />
      )}
      <Text
        weight="semibold"
        color="white"
        align="center"
        numberOfLines={1}
        text={t(`brv_label_${type}`)}
        style={WORD}
      />
    </View>
  )
}

/**
 * Must stand before `styles`, which reads a colour from it while the module loads.
 */
const { palettes } = theme.colors
const WORD = { fontSize: 8 }

const styles = {
  banner: {
    ...globalStyles.center,
    alignSelf: 'stretch',
    paddingVertical: 2,
    borderTopLeftRadius: 3,
    borderTopRightRadius: 3,
    backgroundColor: palettes.gray6,
  },
} satisfies Record<string, ViewStyle>
