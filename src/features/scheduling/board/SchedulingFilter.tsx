/*
 * Shows a modal with a choice of view, a choice of the first day of the week and a switch, all
 * kept in one state object. Each control copies that object and changes its own field, so the
 * others survive. The reset button in the header puts the starting object back.
 */
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Button, ExampleNote, globalStyles, IOSStyleModal, Page, RNSwitch, Text, theme } from '@/ui'
import { ChoiceButtons } from './ChoiceButtons'

/**
 * The titles are translation keys, looked up while drawing, so the texts follow the current
 * language. The ids are what the state holds.
 */
const VIEWS = [
  { id: 'day', title: 'brv_label_day' },
  { id: 'week', title: 'brv_label_week' },
  { id: 'month', title: 'brv_label_month' },
]
/**
 * The short day names serve as id and title alike and are shown without translation.
 */
const DAYS = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'].map((day) => ({ id: day, title: day }))

/**
 * Both the first state and the target of a reset, so it must not be changed in place. The casts
 * widen the two nulls: without them the inferred type would admit null only, and storing a chosen
 * id would not compile.
 */
const NOTHING = { view: null as string | null, startDay: null as string | null, isStuck: false }

/** How the board might look. The choices last as long as the screen; the board doesn't follow them yet. */
export function SchedulingFilter({ show, onClose }: { show: boolean; onClose: () => void }) {
  const t = useT()
  // This lives outside the modal's content, so closing the modal doesn't lose the choices while
  // this component stays mounted.
  const [choice, setChoice] = useState(NOTHING)
  // Used twice: as the visible text and as the switch's accessibility label, since the switch
  // doesn't contain the text beside it.
  const stuckText = t('brv_label_stick_unassigned_row_while_scrolling')
  return (
    <IOSStyleModal
      show={show}
      onClose={onClose}
      title={t('brv_label_filters')}
      rightHeader={t('brv_label_reset')}
      onPressRightHeader={() => setChoice(NOTHING)}
    >
      <ExampleNote />
      <Page style={globalStyles.bgWhite} contentContainerStyle={globalStyles.gap16}>
        <View style={globalStyles.gap8}>
          <Text size="size6" weight="bold" color="default" text={t('brv_label_board_view')} />
          <ChoiceButtons
            options={VIEWS.map(({ id, title }) => ({ id, title: t(title) }))}
            selected={choice.view}
            onSelect={(view) => setChoice({ ...choice, view })}
          />
        </View>
        <View style={globalStyles.gap8}>
          <Text size="size6" weight="bold" color="default" text={t('brv_label_week_start_day')} />
          <ChoiceButtons
            options={DAYS}
            selected={choice.startDay}
            onSelect={(startDay) => setChoice({ ...choice, startDay })}
          />
        </View>
        <View style={styles.stick}>
          <Text size="size6" weight="semibold" color="default" text={stuckText} style={globalStyles.flex1} />
          <RNSwitch
            accessibilityLabel={stuckText}
            value={choice.isStuck}
            handleOnPress={(isStuck) => setChoice({ ...choice, isStuck })}
            inActiveTrackColor={theme.colors.palettes.gray2}
          />
        </View>
        <Button newDesignStytem title={t('brv_label_apply')} />
      </Page>
    </IOSStyleModal>
  )
}

const styles = {
  stick: { ...globalStyles.rowAlignCenter, ...globalStyles.border1, gap: 8, padding: 12, borderRadius: 8 },
} satisfies Record<string, ViewStyle>
