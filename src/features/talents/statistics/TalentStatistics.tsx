/*
 * Builds the statistics page from four blocks: two counts that lead to the lists, a ring of
 * bookings, the chart of hours and a table of talents. Nothing is fetched or passed between the
 * blocks; the figures are literals here or come from the content module through the chart and the
 * table. The one piece of state is the chosen tab.
 */
import { useState, type ReactNode } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { Card, globalStyles, Page, ProgressRing, Segments, Text, theme, Title, Touchable, useHeaderRight } from '@/ui'
import { POOL_COLORS } from './content'
import { TalentStatisticsHeaderButton } from './headerButtons'
import { HoursChart } from './HoursChart'
import { TalentsTable } from './TalentsTable'

/** Fixed content: how the talents of the own pool compare with others. */
export function TalentStatistics() {
  useHeaderRight(<TalentStatisticsHeaderButton />)
  return (
    <Page contentContainerStyle={globalStyles.gap20}>
      <InternalExternalTalents />
      <BookingsMade />
      <WorkingHours />
      <TalentsList />
    </Page>
  )
}

/**
 * Expects a translation key as title and translates it itself, so callers hand over the bare key.
 * The given style comes after the card's own and wins where both set the same property.
 */
function Section({ title, style, children }: { title: string; style?: ViewStyle; children: ReactNode }) {
  const t = useT()
  return (
    <View style={globalStyles.gap8}>
      <Title text={t(title)} />
      <Card.CardWrapper style={[styles.card, style]}>{children}</Card.CardWrapper>
    </View>
  )
}

/**
 * The counts are written out here and not taken from TALENTS, which has two entries. The names
 * given to navigate must match those of the screens.
 */
function InternalExternalTalents() {
  const t = useT()
  return (
    <View style={[globalStyles.row, globalStyles.gap12]}>
      <Touchable onPress={() => navigate('Internal talents')} style={styles.count}>
        <Text size="size2" weight="bold" color="blue3" text="160" />
        <Text size="size6" color="default" text={t('brv_label_internal_talents')} />
      </Touchable>
      <Touchable onPress={() => navigate('External talents')} style={styles.count}>
        <Text size="size2" weight="bold" color="red3" text="400" />
        <Text size="size6" color="default" text={t('brv_label_external_talents')} />
      </Touchable>
    </View>
  )
}

/**
 * One part of 75 percent is drawn in the internal colour, and restColor leaves the other 25 to the
 * external pool.
 */
function BookingsMade() {
  const t = useT()
  return (
    <Section title="brv_label_bookings_made" style={styles.ring}>
      <ProgressRing
        accessibilityLabel={t('brv_label_bookings_made')}
        parts={[{ percent: 75, color: POOL_COLORS.internal }]}
        restColor={POOL_COLORS.external}
        size={130}
        thickness={7}
      >
        <Text size="size3" weight="bold" color="default" text="1200" />
        <Text size="size7" color="light2" text={t('brv_label_total_bookings')} />
      </ProgressRing>
    </Section>
  )
}

const WorkingHours = () => (
  <Section title="brv_label_working_hours">
    <HoursChart />
  </Section>
)

/**
 * The shares add up to 100: 17.5 + 41.25 + 41.25. The selection is kept as an index into this
 * list, so the first entry is the one chosen at the start.
 */
const TABS = [
  { key: 'all', label: 'brv_label_all', share: 17.5 },
  { key: 'internal', label: 'brv_label_internal_pool', share: 41.25 },
  { key: 'external', label: 'brv_label_external_provider', share: 41.25 },
]

/** Whatever is chosen, the talents are the same. */
function TalentsList() {
  const t = useT()
  const [selected, setSelected] = useState(0)
  return (
    <View style={globalStyles.gap12}>
      <Segments
        segments={TABS.map(({ key, label, share }) => ({
          key,
          share,
          content: <Text size="size6" weight="semibold" color="default" numberOfLines={1} text={t(label)} />,
        }))}
        selected={selected}
        onSelect={setSelected}
        style={styles.tabs}
        segmentStyle={globalStyles.paddingVertical8}
      />
      <Card.CardWrapper>
        <TalentsTable />
      </Card.CardWrapper>
    </View>
  )
}

/**
 * In ring, the card's padding of 12 above and below leaves 141 of the 165 for a ring of 130.
 */
const styles = {
  card: { padding: 12 },
  count: {
    ...globalStyles.border1,
    ...globalStyles.bgWhite,
    flex: 1,
    alignItems: 'center',
    padding: 16,
    borderRadius: 8,
  },
  ring: { ...globalStyles.center, height: 165 },
  tabs: { padding: 2, backgroundColor: theme.colors.palettes.gray1 },
} satisfies Record<string, ViewStyle>
