/*
 * Stacks the cards of the start page: the tracker for talents, the booking requests and the people
 * at work. Each card fetches or reads its own data and handles its own loading and errors, so a
 * failure in one leaves the others usable. The tracker's buttons call the handlers of the shared
 * tracker context, so this page keeps no shift state itself.
 */
import { useWindowDimensions, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { queries, useUserSettingsContext } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { Avatar, Card, globalStyles, LineIcon, Link, NotLoaded, Page, SmallSpinner, Text, theme } from '@/ui'
import { StartButton } from '../StartButton'
import { TrackerButton } from '../TrackerButton'
import { useTimeTrackerContext } from '../useTimeTrackerContext'
import { BookingRequests } from './BookingRequests'

/** The first tab: what waits, and who is at work. */
export function Dashboard() {
  const t = useT()
  const { top } = useSafeAreaInsets()
  const { isTalent } = useUserSettingsContext()
  return (
    <Page contentContainerStyle={[globalStyles.gap16, { paddingTop: top + 16 }]}>
      <Text
        accessibilityRole="header"
        size="size3"
        weight="bold"
        color="blue5"
        align="center"
        text={t('brv_welcome_with_star_symbol')}
      />
      {isTalent ? <TrackerCard /> : null}
      <BookingRequests />
      <WorkingCard />
    </Page>
  )
}

function TrackerCard() {
  const t = useT()
  const { isOnClock, isChanging, isLoading, error, isWorking, isOnBreak, ...tracker } = useTimeTrackerContext()
  // Checked first, so that the buttons are gone while a step is being carried out and can't be
  // pressed a second time.
  if (isChanging) return <SmallSpinner />
  // Stands before the error check: a talent who isn't on the clock sees no card at all, not even
  // an error about a tracker they don't use.
  if (isLoading || !isOnClock) return null
  if (error) return <NotLoaded error={error} onReload={tracker.reload} />
  return (
    <Card.CardWrapper>
      <Card.CardItem isLastItem style={styles.steps}>
        {isWorking ? (
          <>
            <TrackerButton icon="stop" label={t('brv_label_check_dash_out')} onPress={tracker.handleValidateCheckout} />
            {isOnBreak ? (
              <TrackerButton icon="play" label={t('brv_label_resume')} onPress={tracker.onBreakEnd} />
            ) : (
              <TrackerButton icon="pause" label={t('brv_label_take_a_break')} onPress={tracker.onBreakStart} />
            )}
          </>
        ) : (
          <StartButton label={t('brv_label_start_time_tracker')} />
        )}
      </Card.CardItem>
    </Card.CardWrapper>
  )
}

/**
 * Each avatar after the first adds 38 - 15 = 23 points. A window 390 wide therefore gets at most
 * ceil(390 / 23) = 17 of them; the card's padding isn't subtracted, so the row is filled rather
 * than cut short.
 */
const AVATAR = 38
/** Of the one before. */
const COVERED = 15

function WorkingCard() {
  const t = useT()
  const { width } = useWindowDimensions()
  const working = queries.users.useFetchWorkingTalents({}, READ_OFTEN)
  // talents has to be an array even before the answer is there, as it is sliced on each render.
  // Only data tells "not loaded" from "nobody", which is why the title tests data and not the
  // length.
  const { talents, data, error } = working
  // Nobody knows how many before the list is there.
  const title =
    data === undefined
      ? t('brv_label_currently_working')
      : `${talents.length} ${t('brv_label_people_currently_working')}`
  // No more than can be seen.
  const shown = talents.slice(0, Math.ceil(width / (AVATAR - COVERED)))
  // An error shows only without data and at rest, so a failed refresh leaves the earlier list
  // standing.
  return (
    <Card.CardWrapper>
      <Card.CardHeader style={styles.header}>
        <Text size="size6" weight="bold" color="default" text={title} style={globalStyles.flex1} />
        <Link
          accessibilityLabel={`${t('brv_label_view_all')}, ${t('brv_label_currently_working')}`}
          weight="semibold"
          text={t('brv_label_view_all')}
          onPress={() => navigate('CurrentlyWorking')}
        />
        <LineIcon name="chevron-right" size={18} color={theme.colors.palettes.blue3} />
      </Card.CardHeader>
      {working.isLoading ? <SmallSpinner /> : null}
      {error && !data && !working.isFetching ? <NotLoaded error={error} onReload={working.refetch} /> : null}
      {shown.length ? (
        <Card.CardItem isLastItem style={styles.people}>
          {shown.map(({ type, id }, index) => (
            <Avatar key={`${type}-${id}`} size={AVATAR} style={[styles.person, index > 0 && styles.covering]} />
          ))}
        </Card.CardItem>
      ) : null}
    </Card.CardWrapper>
  )
}

/**
 * The overlap comes from the negative margin, which the first avatar doesn't get, or it would
 * stick out to the left. Five people take 38 + 4 * 23 = 130 points.
 */
const styles = {
  steps: { flexDirection: 'row', alignItems: 'center', gap: 15, padding: 12 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  people: { flexDirection: 'row' },
  person: { borderWidth: 1, borderColor: theme.colors.palettes.white },
  covering: { marginLeft: -COVERED },
} satisfies Record<string, ViewStyle>
