/*
 * Shows one talent at a glance: picture, name, rating and a list of labelled facts. Everything
 * comes from the props; nothing is loaded and no state is kept. The keys of the facts object are
 * translation keys and React keys at once, and their order is the order of the rows.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View, type ViewStyle } from 'react-native'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { Avatar, DetailRow, globalStyles, Page, Text, theme, Touchable } from '@/ui'

type Profile = Pick<Talent, 'avatar_url' | 'name' | 'services' | 'talent_rating' | 'gender'>

/** A colleague at a glance. */
export function ViewTalentShortProfileInfo({ avatar_url, name, services, talent_rating, gender }: Profile) {
  const t = useT()
  const notSet = t('brv_text_not_set')
  // Only the first service stands beside the rating; null, undefined or an empty list gives
  // undefined here, and the designation then reads as not set.
  const [service] = services ?? []
  const designation = service?.name ?? notSet
  // An empty list of services joins to an empty string, which || also turns into the not-set text.
  // A gender of 'female' reads 'Female'.
  const facts = {
    Designation: designation,
    Specialitites: services?.map((one) => one.name).join(', ') || notSet,
    // Nobody records these yet.
    Experience: notSet,
    Qualification: notSet,
    Availibility: notSet,
    Gender: gender ? gender.charAt(0).toUpperCase() + gender.slice(1) : notSet,
  }
  return (
    <Page>
      <View style={styles.head}>
        <Avatar shape="square" avatarUrl={avatar_url} />
        <View style={globalStyles.flex1}>
          <Text size="size5" weight="semibold" color="default" text={name} />
          <Text size="size6" color="light2" text={`${designation} •  (${talent_rating ?? 0})`} />
        </View>
        <Touchable accessibilityLabel={t('brv_label_message')}>
          <Ionicons name="chatbubble-ellipses-outline" size={24} color={theme.colors.palettes.blue3} />
        </Touchable>
      </View>
      {Object.entries(facts).map(([label, value]) => (
        <DetailRow key={label} label={t(label)} value={value} />
      ))}
    </Page>
  )
}

const styles = {
  head: { ...globalStyles.rowAlignCenter, gap: 12 },
} satisfies Record<string, ViewStyle>
