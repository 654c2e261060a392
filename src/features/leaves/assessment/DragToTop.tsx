/*
 * Draws a panel over the lower part of the page with a searchable list of talents to select. The
 * panel's height is a share of the window's height kept here; the handle only proposes a new share
 * and the panel clamps it. The search text is local too, while the selection lives in the context:
 * a tap hands the id over, and the new selection comes back to tint the row and to filter the
 * months.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useRef, useState } from 'react'
import { StyleSheet, useWindowDimensions, View, type GestureResponderEvent, type TextStyle } from 'react-native'
import type { TalentLeaveSummary } from '@/api/leaves'
import { useT } from '@/i18n'
import { KeyboardAvoidingView } from '@/platform/keyboard'
import { navigate } from '@/platform/navigation'
import { globalStyles, LineIcon, LongList, Search, searchIn, theme, Touchable } from '@/ui'
import { useLeaveAssesmentsContext } from './LeaveAssesmentsContext'
import { COUNT_WIDTH, TalentCounts } from './TalentCounts'

/** Shares of the window between which the panel can be drawn. */
const LOWEST = 0.25
const HIGHEST = 0.85

/** The talents with their leave, over the months' lower end or the keyboard. A handle draws them up and down. */
export function DragToTop() {
  // Until the request has delivered talents the list is simply empty, and the panel can already be
  // drawn.
  const { talents = [], selectedTalents, handleSelectedTalents } = useLeaveAssesmentsContext()
  const window = useWindowDimensions()
  // A fraction, not pixels, so the panel keeps its proportion when the window changes: in a window
  // 800 high it goes from 200 to 680.
  const [share, setShare] = useState(LOWEST)
  const [search, setSearch] = useState('')
  // The outer view covers the whole page, and "box-none" lets touches beside the panel through to
  // the months beneath.
  return (
    <KeyboardAvoidingView behavior="padding" automaticOffset pointerEvents="box-none" style={styles.place}>
      <View style={[styles.panel, { height: window.height * share }]}>
        <Handle share={share} onDraw={(next) => setShare(Math.min(Math.max(next, LOWEST), HIGHEST))} />
        <Search inputProps={{ value: search, onChangeText: setSearch }} searchContainerStyle={styles.search} />
        <LongList
          data={searchIn(talents, search, ({ name }) => name)}
          extraData={selectedTalents}
          keyExtractor={({ id }) => String(id)}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.content}
          renderItem={({ item }) => (
            <TalentRow talent={item} isSelected={selectedTalents.includes(item.id)} onPress={handleSelectedTalents} />
          )}
        />
      </View>
    </KeyboardAvoidingView>
  )
}

/**
 * Holds no share of its own: it reports the wanted one, which may lie outside the limits, and is
 * drawn again with the clamped one.
 */
function Handle({ share, onDraw }: { share: number; onDraw: (share: number) => void }) {
  const t = useT()
  const { height } = useWindowDimensions()
  // A ref, because it must outlast the renders that each movement causes and needs to cause none
  // itself.
  const start = useRef({ pageY: 0, share })
  const take = ({ nativeEvent: { pageY } }: GestureResponderEvent) => {
    start.current = { pageY, share }
  }
  // Measured from where the touch began, not from the last movement, so overshooting a limit adds
  // up to nothing. Since pageY grows downwards, moving up enlarges the share: begun at 0.25 and
  // 600, a finger at 440 in a window 800 high gives 0.25 + 160 / 800 = 0.45.
  const draw = ({ nativeEvent: { pageY } }: GestureResponderEvent) =>
    onDraw(start.current.share + (start.current.pageY - pageY) / height)
  // Refusing termination requests keeps the gesture here until the finger lifts. Assistive
  // technology has no finger to follow, so its two actions jump to either limit.
  return (
    <View
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={t('brv_label_talents')}
      aria-valuemin={LOWEST * 100}
      aria-valuenow={Math.round(share * 100)}
      aria-valuemax={HIGHEST * 100}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => onDraw(nativeEvent.actionName === 'increment' ? HIGHEST : LOWEST)}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={take}
      onResponderMove={draw}
      style={styles.handle}
    >
      <LineIcon name={share < HIGHEST ? 'drag-handle' : 'chevron-down'} size={24} color={theme.colors.palettes.gray3} />
    </View>
  )
}

type TalentRowProps = { talent: TalentLeaveSummary; isSelected: boolean; onPress: (id: number) => void }

/**
 * The settings button is a sibling laid over the row, not a child of the checkbox, so that each
 * keeps its own press and its own label.
 */
function TalentRow({ talent, isSelected, onPress }: TalentRowProps) {
  const t = useT()
  return (
    <View style={styles.talent}>
      <Touchable
        accessibilityRole="checkbox"
        aria-checked={isSelected}
        hitSlop={0}
        onPress={() => onPress(talent.id)}
        // The talent's colour, mostly transparent.
        style={[styles.row, isSelected && { backgroundColor: `${talent.color}26` }]}
      >
        <TalentCounts talent={talent} />
      </Touchable>
      <Touchable
        accessibilityLabel={`${t('brv_label_leave_settings')}, ${talent.name}`}
        onPress={() => navigate('Leave settings', { talentId: talent.id })}
        style={styles.settings}
      >
        <MaterialIcons name="settings" size={20} color={theme.colors.palettes.gray3} />
      </Touchable>
    </View>
  )
}

const { border, palettes } = theme.colors

/**
 * The settings stand 2 * 48 + 14 = 110 from the right: the two count columns take 96 and the row's
 * padding 8, which leaves a gap of 6.
 */
const styles = {
  place: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
  panel: {
    maxHeight: '100%',
    backgroundColor: palettes.white,
    borderWidth: 1,
    borderColor: palettes.gray1,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    boxShadow: '0 -4px 16px rgba(0,0,0,0.2)',
  },
  // A mouse that draws it would select texts, and the browser then stops the movement.
  handle: { ...globalStyles.center, alignSelf: 'center', width: '90%', height: 30, userSelect: 'none' },
  search: { alignSelf: 'center', width: '90%' },
  content: { paddingBottom: 100 },
  talent: { alignSelf: 'center', width: '94%' },
  row: { padding: 8, borderBottomWidth: 1, borderColor: border.default },
  settings: { position: 'absolute', top: 10, right: 2 * COUNT_WIDTH + 14 },
} satisfies Record<string, TextStyle>
