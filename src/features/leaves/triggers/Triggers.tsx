/*
 * Lays out one draft of triggers as two sections, sick leave and vacation, both fed by the same
 * `triggers` object from the caller. Changes go back through its event handlers, so nothing is
 * kept here. The switch stands beside the sick leave heading, yet its value is written to every
 * trigger on saving, vacation included.
 */
import { View, type ViewStyle } from 'react-native'
import { keyOf } from '@/api/helpers/newIds'
import { useT } from '@/i18n'
import { globalStyles, NotLoaded, RNSwitch, SmallSpinner, Text } from '@/ui'
import { AddButton } from './AddButton'
import { LeaveItem } from './LeaveItem'
import { KINDS, type Kind } from './rules'
import type { LeaveTriggers } from './useLeaveTrigger'

type TriggersProps = { triggers: LeaveTriggers; vacationTitle: string }

/** All triggers of a talent: for sick leave, with the switch for all of them, and for vacation. */
export function Triggers({ triggers, vacationTitle }: TriggersProps) {
  const t = useT()
  const { state, eventHandlers, apis } = triggers
  const { error, isFetching, refetch } = apis.query
  // `isLoaded` is asked first, so fetching again in the background doesn't replace triggers on
  // screen with the spinner.
  if (!state.isLoaded) return isFetching ? <SmallSpinner /> : <NotLoaded error={error} onReload={refetch} />
  const sickTitle = t('brv_label_sick_leave_settings')
  return (
    <View style={styles.column}>
      <View style={globalStyles.rowSpaceBetween}>
        <Heading text={sickTitle} />
        <RNSwitch
          accessibilityLabel={sickTitle}
          value={state.isLeaveSettingEnabled}
          handleOnPress={eventHandlers.handleToggleSickSettingsEnabled}
        />
      </View>
      <Section kind="sick" triggers={triggers} />
      <Heading text={vacationTitle} />
      <Section kind="vacation" triggers={triggers} />
    </View>
  )
}

const Heading = ({ text }: { text: string }) => (
  <Text accessibilityRole="header" size="size5" weight="bold" color="default" text={text} />
)

/**
 * Numbers its triggers from 0 within the kind, so both sections start at trigger 1.
 * `deleteLoading` is shared: while one trigger is being deleted, the delete buttons of all are
 * disabled.
 */
function Section({ kind, triggers }: { kind: Kind; triggers: LeaveTriggers }) {
  const { state, eventHandlers } = triggers
  // `Number` lets an id match that arrives as text: "402" counts as sick leave. A trigger of some
  // other type appears in neither section.
  const settings = state.leaveSettings.filter(({ holiday_type_id }) => Number(holiday_type_id) === KINDS[kind])
  return (
    <>
      {settings.map((item, index) => (
        <LeaveItem
          key={keyOf(item.id)}
          item={item}
          index={index}
          emailError={state.emailErrorOf(item)}
          deleteLoading={state.deleteLoading}
          onChange={eventHandlers.changeLeave}
          onDelete={eventHandlers.handleDeleteLeaveSetting}
        />
      ))}
      <AddButton type={kind} onPress={eventHandlers.onAddLeave} settings={settings} />
    </>
  )
}

const styles = { column: { gap: 12 } } satisfies Record<string, ViewStyle>
