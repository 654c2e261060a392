/*
 * Draws the page on which an owner's time rules are edited, from the one result of
 * `useTimeTracker`, which holds the draft and does the saving. `TimeTrackerSettings` turns that
 * result into the header's save button, an error view, a spinner or the form. `Owner` switches
 * inheritance and the rules as a whole, while `Rules` shows the mode and hands one shared `block`
 * of form, lock and update callback to the smaller blocks. What those blocks change goes through
 * `eventHandlers.update` into the draft and waits there until the header saves.
 */
import type { ViewStyle } from 'react-native'
import type { Configuration, ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import {
  Card,
  globalStyles,
  Input,
  NotLoaded,
  Page,
  SettingLink,
  Spinner,
  TabOptions,
  targets,
  Text,
  Title,
  useHeaderSave,
  useSheet,
} from '@/ui'
import { CheckInOut } from './CheckInOut'
import { FlagBox } from './FlagBox'
import { HourRegistration } from './HourRegistration'
import { ProjectTagSelection } from './ProjectTagSelection'
import { ReviewReminder } from './ReviewReminder'
import { TimeRegistration } from './TimeRegistration'
import { useTimeTracker, type BlockProps, type TrackerSettings } from './useTimeTracker'

/** How talents record their time: in a place, or one talent, group or service of a department. */
export function TimeTrackerSettings({ route }: ScreenProps<'TimeTracker'>) {
  const { configuration } = route.params
  const settings = useTimeTracker(configuration)
  const { states, refs, eventHandlers } = settings
  const { draft, error } = states
  // Saving needs a draft whose rules are switched on and not inherited; `isDisabled` covers both.
  // The call stands above the error return because React needs the same hooks in the same order on
  // each render.
  useHeaderSave({
    isActive: Boolean(draft) && !error && !states.isDisabled,
    isSaving: states.isSaving,
    onSave: eventHandlers.onSubmit,
  })
  if (error) return <NotLoaded error={error} onReload={eventHandlers.reload} />
  return (
    <>
      {draft && !states.isLoading ? (
        // What a select has chosen by itself goes with the form.
        <Page key={draft.filling} contentContainerStyle={globalStyles.gap12}>
          <Owner settings={settings} level={configuration} />
          <Rules settings={settings} draft={draft} />
        </Page>
      ) : (
        <Spinner />
      )}
      {states.isDepartment && configuration.id ? (
        <targets.TargetPicker
          reference={refs.picker.reference}
          departmentId={configuration.id}
          kind="has_timesheet_setting"
          selected={states.selectedSettings}
          onSelect={eventHandlers.onSetSelectedSettings}
        />
      ) : null}
    </>
  )
}

/** Whose rules they are, and whether they hold. */
function Owner({ settings, level }: { settings: TrackerSettings; level: Configuration }) {
  const { states, refs, eventHandlers } = settings
  // For a talent, group or service the parent switch is shown but locked, as inheritance belongs
  // to the place. A municipality has no parent, so it gets no such switch. While rules are
  // inherited, the activation switch is locked too.
  const { selectedSettings, enableParentSettings, isOfPlace } = states
  return (
    <targets.OwnerCards
      parentSettings={
        states.hasParent
          ? { value: enableParentSettings, toggleSwitch: eventHandlers.toggleSwitch, disabled: !isOfPlace }
          : undefined
      }
      level={level}
      name={selectedSettings?.name}
      isFixed={enableParentSettings && isOfPlace}
      onChoose={() => refs.picker.open()}
      activation={{
        value: states.draft?.form.functionality_active ?? false,
        toggleSwitch: eventHandlers.toggleSettings,
        disabled: enableParentSettings,
      }}
    />
  )
}

/**
 * `Rules` is rendered only once there is a draft, so the empty case is taken out of the type here.
 */
type Draft = NonNullable<TrackerSettings['states']['draft']>

/**
 * The labels are keys, translated on render because `t` comes from a hook. `as const` keeps the
 * values as literal modes, which `selectMode` asks for.
 */
const MODES = [
  { value: 'mode1', label: 'brv_label_checkin_out' },
  { value: 'mode2', label: 'brv_label_time_reg' },
  { value: 'mode3', label: 'brv_label_hour_reg' },
] as const

/**
 * Only the block of the chosen mode is mounted, but the fields of the other modes stay in the
 * draft. A kiosk flag set under `mode1` survives a look at `mode2` and back; if `mode2` is saved,
 * `payloadOf` writes it as false.
 */
function Rules({ settings, draft }: { settings: TrackerSettings; draft: Draft }) {
  const t = useT()
  const { states, eventHandlers } = settings
  const { isOfPlace, isDisabled: disabled } = states
  // The distance stays text while it is edited, stripped of all but digits, points and commas:
  // "1,5 km" is kept as "1,5", and `payloadOf` makes 1.5 of it.
  const { form, mode } = draft
  const block = { form, disabled, onUpdateFormState: eventHandlers.update }
  return (
    <>
      <Title text={t('brv_label_choose_mode')} />
      <TabOptions
        options={MODES.map(({ value, label }) => ({ value, label: t(label) }))}
        selectedItem={mode}
        setSelectedItem={eventHandlers.selectMode}
        disabled={disabled}
      />
      {mode === 'mode1' ? <CheckInOut {...block} side={states.side} /> : null}
      {mode === 'mode2' ? <TimeRegistration {...block} /> : null}
      {mode === 'mode3' ? <HourRegistration {...block} /> : null}
      <Labels {...block} type="projects" />
      <Labels {...block} type="tags" />
      <Title text={t('brv_label_description')} />
      <Card.CardWrapper style={styles.card}>
        <FlagBox {...block} field="should_add_description" label="brv_label_mandatory_for_talent" />
      </Card.CardWrapper>
      <Title text={t('brv_label_other_settings')} />
      <Card.CardWrapper style={styles.card}>
        <FlagBox {...block} field="geofencing_enabled" label="Geofencing" />
        <Input
          label={t('brv_label_geofencing_threshold')}
          inputMode="decimal"
          value={form.geofencing_distance_threshold}
          onChangeText={(text) => eventHandlers.update({ geofencing_distance_threshold: text.replace(/[^\d.,]/g, '') })}
          icon={<Text size="size6" color="light2" text="km" />}
        />
      </Card.CardWrapper>
      <Text size="size7" color="light2" text={t('brv_geofencing_threshold_settings_desc')} />
      {isOfPlace ? <ReviewReminder {...block} /> : null}
    </>
  )
}

/**
 * The outer keys are field names of the form as well: `type` picks the texts here and the list in
 * `form[type]`. A new entry therefore needs a list field of the same name, and a flag field for
 * `flag`.
 */
const LABELS = {
  projects: {
    title: 'brv_label_projects_and_tags',
    manage: 'brv_label_manage_projects',
    flag: 'should_add_projects',
  },
  tags: { title: 'brv_label_tags', manage: 'brv_label_manage_tags', flag: 'should_add_tags' },
} as const

/** What talents may choose, and whether they must. */
function Labels({ type, ...block }: BlockProps & { type: keyof typeof LABELS }) {
  const t = useT()
  // Projects and tags each get a sheet of their own. Saving one replaces the whole list of its
  // type in the draft and leaves the other list alone.
  const sheet = useSheet()
  const { title, manage, flag } = LABELS[type]
  const { form, disabled, onUpdateFormState } = block
  return (
    <>
      <Title text={t(title)} />
      <Card.CardWrapper>
        <Card.CardItem style={styles.box}>
          <FlagBox {...block} field={flag} label="brv_label_mandatory_for_talent" />
        </Card.CardItem>
        <SettingLink isLastItem text={t(manage)} disabled={disabled} onPress={() => sheet.open()} />
      </Card.CardWrapper>
      <ProjectTagSelection
        reference={sheet.reference}
        type={type}
        labels={form[type]}
        onSave={(labels) => onUpdateFormState({ [type]: labels })}
      />
    </>
  )
}

/**
 * `satisfies` checks the values against `ViewStyle` but keeps the exact keys, so a style that
 * isn't listed here fails to compile.
 */
const styles = {
  card: { padding: 12, gap: 8 },
  box: { paddingHorizontal: 12 },
} satisfies Record<string, ViewStyle>
