/*
 * Draws a scrolling list of the talents in TALENTS, each with a photo, a coloured badge for the
 * position, the shifts and the weekly hours. Touching a row opens the settings of that talent. The
 * list has no state and no button to add anybody.
 */
import { View, type ViewStyle } from 'react-native'
import { navigate } from '@/platform/navigation'
import { Avatar, ExampleNote, globalStyles, Page, Text, theme, Touchable } from '@/ui'
import { TALENTS, type DemoTalent } from './content'

/** Fixed content: talents with their position and weekly hours. */
export const Talents = () => (
  <>
    <ExampleNote />
    <Page showsVerticalScrollIndicator={false} contentContainerStyle={globalStyles.padding0}>
      {TALENTS.map((talent) => (
        <TalentsTabItem key={talent.id} item={talent} />
      ))}
    </Page>
  </>
)

const GREEN = '#BFE29D'
/**
 * Partial makes the compiler treat a lookup as possibly undefined, so the badge has to name a
 * fallback. A position that isn't listed gets the same green as a secretary.
 */
const BADGES: Partial<Record<string, string>> = { Manager: '#F4B3B3', Supervisor: '#ECCAAB', Secretary: GREEN }

const LONGEST_NAME = 25
/**
 * A name of 25 characters stays whole. One of 26 loses its last character and gains three dots, so
 * the result can be 28 long.
 */
const shorten = (name: string) => (name.length > LONGEST_NAME ? `${name.slice(0, LONGEST_NAME)}...` : name)

function TalentsTabItem({ item }: { item: DemoTalent }) {
  // Only the hours are passed on to the settings page, which therefore can't show whose they are.
  // In this list a value of 0 shows as '-', just like null.
  const { name, position, photo, shifts, tackedWorkHours } = item
  return (
    <Touchable hitSlop={0} onPress={() => navigate('Talent Settings', { tackedWorkHours })} style={styles.row}>
      {photo ? <Avatar shape="square" size={PHOTO} avatarUrl={photo} /> : <View style={styles.noPhoto} />}
      <View style={styles.facts}>
        <View style={[globalStyles.rowAlignCenter, globalStyles.gap8]}>
          <Text size="size5" weight="semibold" color="default" text={shorten(name)} />
          <View style={[styles.badge, { backgroundColor: BADGES[position] ?? GREEN }]}>
            <Text size="size8" weight="semibold" color="default" text={position} />
          </View>
        </View>
        <Text size="size7" color="light2" text={shifts.join(', ')} />
        <View style={globalStyles.row}>
          {tackedWorkHours.map(({ label, value }) => (
            <View key={label} style={globalStyles.flex1}>
              <Text size="size4" weight="semibold" color="default" text={value ? String(value) : '-'} />
              <Text size="size8" color="light2" text={label} />
            </View>
          ))}
        </View>
      </View>
    </Touchable>
  )
}

/**
 * Shared by the photo and the grey square that replaces it, so the texts beside them line up. It
 * must stay above styles, which reads it while the module loads; the row reads it only when drawn.
 */
const PHOTO = 44

const styles = {
  row: { ...globalStyles.borderBottom1, ...globalStyles.bgWhite, flexDirection: 'row', gap: 12, padding: 16 },
  noPhoto: { width: PHOTO, height: PHOTO, borderRadius: 4, backgroundColor: theme.colors.palettes.gray1 },
  facts: { flex: 1, gap: 6 },
  badge: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 4 },
} satisfies Record<string, ViewStyle>
