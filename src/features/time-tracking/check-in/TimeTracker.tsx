/*
 * Two halves that are decided separately. The upper one follows the tracker context: a spinner
 * while it loads, then the buttons of the clock or, for a talent who isn't on the clock, a button
 * for entering time by hand. The lower one looks only at isWorking and shows either the stretches
 * of the running shift or the latest entries. Whatever opens on top is drawn by TimesheetSheets,
 * which shares one timesheet object with the manual button and the list.
 */
import { ScrollView, View, type ViewStyle } from 'react-native'
import { helpers, useUserSettingsContext } from '@/api'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { globalStyles, LineIcon, NotLoaded, QueryList, SmallSpinner, Text, theme, Touchable } from '@/ui'
import type { Stretch } from '../rules'
import { StartButton } from '../StartButton'
import { TimesheetSheets } from '../TimesheetSheets'
import { TrackerButton, useCircle } from '../TrackerButton'
import { useTimesheet, type TimesheetOfTalent } from '../useTimesheet'
import { useTimeTrackerContext } from '../useTimeTrackerContext'
import { TimeSheetItem } from '../views/TimeSheetItem'

/** The talent's tab: the steps of a shift above, what came of them below. */
export function TimeTracker() {
  const { getActiveUserID } = useUserSettingsContext()
  // Called once and handed down: the handlers that open a sheet and the refs that TimesheetSheets
  // attaches have to come from the same result, or a press would reach a sheet that isn't drawn.
  const timesheet = useTimesheet({ talentId: getActiveUserID })
  const { isOnClock, isLoading, isWorking, checkinStartTime } = useTimeTrackerContext()
  return (
    <View style={[globalStyles.container, globalStyles.paddingHorizontal16]}>
      <View style={styles.steps}>
        {isLoading ? <SmallSpinner /> : null}
        {!isLoading && isOnClock ? <Mode1 /> : null}
        {!isLoading && !isOnClock ? (
          <ManualEntry onPress={() => timesheet.eventHandlers.onOpenTimesheetForm({ action: 'add' })} />
        ) : null}
      </View>
      <View style={globalStyles.flex1}>
        {isWorking ? <WorkLog stretches={checkinStartTime} /> : <LatestEntries timesheet={timesheet} />}
      </View>
      <TimesheetSheets timesheet={timesheet} talentId={getActiveUserID} />
    </View>
  )
}

function Mode1() {
  const t = useT()
  const { isWorking, isOnBreak, error, ...tracker } = useTimeTrackerContext()
  // Comes before the look at isWorking, so an error takes the place of all buttons, even during a
  // shift, until the tracker is read again.
  if (error) return <NotLoaded error={error} onReload={tracker.reload} />
  if (!isWorking) return <StartButton size="large" label={t('brv_label_check_in')} />
  return (
    <View style={styles.pair}>
      <TrackerButton
        size="medium"
        icon="stop"
        label={t('brv_label_check_out')}
        onPress={tracker.handleValidateCheckout}
      />
      {isOnBreak ? (
        <TrackerButton size="medium" icon="play" label={t('brv_label_resume')} onPress={tracker.onBreakEnd} />
      ) : (
        <TrackerButton size="medium" icon="pause" label={t('brv_label_start_break')} onPress={tracker.onBreakStart} />
      )}
    </View>
  )
}

function ManualEntry({ onPress }: { onPress: () => unknown }) {
  const t = useT()
  // At most 200, and a quarter of the window's height where that is less: 200 on a window 800
  // high, 160 on one of 640. The fixed radius of 100 is half of the largest size, so smaller ones
  // are round as well.
  const size = useCircle(200)
  return (
    <Touchable onPress={onPress} style={[styles.manual, { width: size, height: size }]}>
      <Text size="size3" weight="bold" color="blue3" align="center" text={t('brv_label_manual_entry')} />
    </Touchable>
  )
}

/**
 * Rows are keyed by their place, which suits rows without state of their own. A stretch that still
 * runs has no end: one that starts at 08:00 reads "08:00 - ". Each type needs a translation under
 * brv_label_ plus its name.
 */
function WorkLog({ stretches }: { stretches: Stretch[] }) {
  const t = useT()
  return (
    <ScrollView>
      {stretches.map(({ type, start, end }, index) => (
        <View key={index} style={styles.entry}>
          <Text size="size5" weight="semibold" color="light" text={t(`brv_label_${type}`)} style={styles.kind} />
          <Text size="size5" weight="bold" color="default" text={`${start} - ${end ?? ''}`} style={styles.span} />
        </View>
      ))}
    </ScrollView>
  )
}

/** So many fit below the buttons. */
const LATEST = 3

function LatestEntries({ timesheet }: { timesheet: TimesheetOfTalent }) {
  const t = useT()
  const { getActiveUser, getActiveUserID } = useUserSettingsContext()
  const { mode } = useTimeTrackerContext()
  const { state, eventHandlers, apis } = timesheet
  // The limit is inclusive, so entries of today count. Filtering comes before the cut to three,
  // otherwise leave that lies ahead could use up the places. Nothing is sorted here: the first
  // three are those that state.events puts first.
  const today = helpers.useToday()
  // Leave may lie ahead.
  const latest = state.events.filter(({ date }) => date <= today).slice(0, LATEST)
  // Only the first department is passed on, with talent_departments as the second source. With
  // neither, the list opens with department_id undefined.
  const department = getActiveUser?.departments?.[0] ?? getActiveUser?.talent_departments?.[0]
  const seeAll = () => navigate('Timesheet', { mode, talent_id: getActiveUserID, department_id: department?.id })
  return (
    <>
      <Text
        accessibilityRole="header"
        size="size6"
        weight="bold"
        color="default"
        text={t('brv_label_timesheet')}
        style={styles.heading}
      />
      <QueryList
        query={apis.query}
        data={latest}
        keyExtractor={({ type, id, date }) => `${type}-${id}-${date}`}
        renderItem={({ item }) => <TimeSheetItem event={item} onPress={eventHandlers.onSelectEvent} />}
      />
      <Touchable onPress={seeAll} style={styles.all}>
        <LineIcon name="chevron-down" size={18} color={theme.colors.palettes.blue3} />
        <Text size="size6" weight="semibold" color="blue3" text={t('brv_label_see_all_entries')} />
      </Touchable>
    </>
  )
}

const { palettes } = theme.colors

/**
 * In a row of the work log, kind and span share the width 2 to 3: of 350 points the type gets 140
 * and the times 210.
 */
const styles = {
  steps: { flex: 1.1, alignItems: 'center', justifyContent: 'center' },
  pair: { flexDirection: 'row', gap: 43 },
  manual: {
    ...globalStyles.center,
    padding: 24,
    borderWidth: 4,
    borderColor: palettes.blue3,
    borderRadius: 100,
    backgroundColor: palettes.white,
  },
  entry: { ...globalStyles.borderBottom1, flexDirection: 'row', alignItems: 'center', paddingVertical: 12 },
  kind: { flex: 2 },
  span: { flex: 3 },
  heading: { ...globalStyles.borderBottom1, paddingBottom: 8 },
  all: { ...globalStyles.rowAlignCenter, justifyContent: 'center', gap: 8, paddingVertical: 14 },
} satisfies Record<string, ViewStyle>
