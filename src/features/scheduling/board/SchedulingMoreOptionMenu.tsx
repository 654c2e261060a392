/*
 * Shows a modal menu of six entries, two of which open a further modal. A press stores the entry's
 * value, and that value decides which of the two is shown. Closing such a modal clears the value
 * and leads back to the menu, while a press beside the box closes the menu itself.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useState } from 'react'
import { Pressable, View, type ViewStyle } from 'react-native'
import { globalStyles, IOSStyleModal, Text, theme, Touchable } from '@/ui'
import { ExportSchedule } from './ExportSchedule'
import { ReusePlan } from './ReusePlan'

/** Some of these do nothing yet. */
const ENTRIES = [
  { value: 'automate_planning', label: 'Automate Planning', icon: 'auto-fix-high' },
  { value: 'reuse_plan', label: 'Reuse Plan', icon: 'event-repeat' },
  { value: 'rearrange_rows', label: 'Rearrange Rows', icon: 'swap-vert' },
  { value: 'import_schedule', label: 'Import Schedule', icon: 'file-download' },
  { value: 'export_schedule', label: 'Export Schedule', icon: 'file-upload' },
  { value: 'fullscreen', label: 'Fullscreen', icon: 'fullscreen' },
] as const

type SchedulingMoreOptionMenuProps = { show: boolean; onClose: () => void }

/**
 * Menu is a component of its own so that the opened entry is part of the modal's content and not
 * of this wrapper, which stays mounted while show changes.
 */
export const SchedulingMoreOptionMenu = ({ show, onClose }: SchedulingMoreOptionMenuProps) => (
  <IOSStyleModal show={show} onClose={onClose} showHeader={false}>
    <Menu onClose={onClose} />
  </IOSStyleModal>
)

/** What it opens lies above it, and starts anew with each opening of the menu. */
function Menu({ onClose }: { onClose: () => void }) {
  // The type is drawn from the entries, so a new entry widens it by itself. One value for all
  // means that the two modals can't be shown together. A value that neither compares with is
  // stored without visible effect.
  const [opened, setOpened] = useState<(typeof ENTRIES)[number]['value'] | null>(null)
  const close = () => setOpened(null)
  return (
    <>
      <View style={styles.panel}>
        <Pressable aria-hidden focusable={false} tabIndex={-1} onPress={onClose} style={styles.ground} />
        <View style={styles.box}>
          {ENTRIES.map(({ value, label, icon }) => (
            <Touchable key={value} hitSlop={0} onPress={() => setOpened(value)} style={styles.entry}>
              <MaterialIcons aria-hidden name={icon} size={22} color={theme.colors.palettes.blue5} />
              <Text size="size5" weight="semibold" color="default" text={label} />
            </Touchable>
          ))}
        </View>
      </View>
      <ReusePlan show={opened === 'reuse_plan'} onClose={close} />
      <ExportSchedule show={opened === 'export_schedule'} onClose={close} />
    </>
  )
}

/**
 * The ground fills the panel and is drawn before the box, so it lies underneath: presses on the
 * box go to the entries, and those around it reach the ground. The entries share the height of the
 * box equally.
 */
const styles = {
  panel: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  ground: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  box: { ...globalStyles.border1, width: '90%', height: '80%', borderRadius: 8 },
  entry: { ...globalStyles.rowAlignCenter, flex: 1, gap: 12, paddingHorizontal: 16 },
} satisfies Record<string, ViewStyle>
