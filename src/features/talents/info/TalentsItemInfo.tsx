/*
 * Shows one talent: a header with name, services and rating above the profile tabs. The route
 * brings the talent as the previous screen knew it, and the Provider supplies data for the same
 * id. The header draws the two merged, so it has something to show before that data is there. A
 * press on the name opens the edit form with the merged talent.
 */
import Feather from '@expo/vector-icons/Feather'
import { View, type ViewStyle } from 'react-native'
import type { Talent } from '@/api/users'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { Avatar, globalStyles, Text, theme, Touchable, useSheet } from '@/ui'
import { TalentsForm } from '../account/TalentsForm'
import { namesOf, ratingOf } from '../rules'
import { Provider, useTalentInfoContext } from '../TalentItemInfoContext'
import { TalentProfileTabs } from '../TalentProfileTabs'
import { TalentSummary } from '../TalentSummary'

/** A talent of the pool, as their managers see them. */
export function TalentsItemInfo({ route }: ScreenProps<'TalentInfo'>) {
  // The screen itself only sets up the Provider. TalentInfo has to be a component of its own,
  // since a context can be read only below its Provider.
  const { item } = route.params
  return (
    <Provider id={item.id}>
      <TalentInfo item={item} />
    </Provider>
  )
}

/**
 * Loaded fields come last in the merge and win over those of the route. While data is undefined
 * the second spread adds nothing, and the route's item stands alone.
 */
function TalentInfo({ item }: { item: Talent }) {
  const { data } = useTalentInfoContext()
  return (
    <View style={globalStyles.container}>
      <TalentHeader talent={{ ...item, ...data?.list[0] }} />
      <TalentProfileTabs id={item.id} />
    </View>
  )
}

function TalentHeader({ talent }: { talent: Talent }) {
  const t = useT()
  const form = useSheet()
  // Services may be missing, and no more than the first three go into the summary.
  const { name, avatar_url, services } = talent
  return (
    <View style={styles.card}>
      <Avatar shape="square" size={48} avatarUrl={avatar_url} />
      <View style={globalStyles.flex1}>
        <Touchable
          accessibilityLabel={`${t('brv_label_edit')}, ${name}`}
          onPress={() => form.open()}
          style={styles.name}
        >
          <Text size="size5" weight="bold" color="default" numberOfLines={1} text={name} style={styles.text} />
          <Feather name="edit-2" size={16} color={palettes.blue3} />
        </Touchable>
        <TalentSummary services={namesOf(services?.slice(0, 3), t)} rating={ratingOf(talent)} />
      </View>
      <View aria-hidden style={styles.chat}>
        <Feather name="message-square" size={20} color={palettes.gray3} />
      </View>
      <TalentsForm reference={form.reference} talent={talent} />
    </View>
  )
}

const { palettes } = theme.colors

/**
 * maxWidth and flexShrink work together: a long name is cut to one line and leaves the pencil
 * beside it in view.
 */
const styles = {
  card: { ...globalStyles.rowAlignCenter, ...globalStyles.bgWhite, gap: 12, padding: 16 },
  name: { ...globalStyles.rowAlignCenter, alignSelf: 'flex-start', gap: 8, maxWidth: '100%' },
  text: { flexShrink: 1 },
  chat: { ...globalStyles.border1, ...globalStyles.center, width: 40, height: 40, borderRadius: 8 },
} satisfies Record<string, ViewStyle>
