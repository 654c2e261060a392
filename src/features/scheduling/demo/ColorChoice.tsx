/*
 * Lets the user pick a colour from a row of swatches or from a wheel, with two tabs that decide
 * which of them is mounted. Both write to the same state, so a choice outlives a change of tab.
 * There is no callback: a parent can give the first colour but doesn't learn of later ones.
 */
import { lazy, Suspense, useState } from 'react'
import { ScrollView, View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, LineIcon, ListEmptyComponent, MenuTabs, SmallSpinner, theme, Touchable } from '@/ui'

const KINDS = ['System Color', 'Custom Color'] as const
const COLORS = ['#BEC2EA', '#ECCAAB', '#BFE29D', '#B6F0E6', '#F4B3B3', '#D69E86', '#49AB9A', '#007AFF']
/**
 * Not one of COLORS, so no swatch is checked while it is set. Touching the checked swatch again
 * leads back to it.
 */
const NO_COLOR = '#fff'

/**
 * A failed import still resolves, to NoWheel, so the tab shows a text instead of throwing while it
 * renders. React asks for the module once and keeps whatever came, the notice included.
 */
const ColorWheel = lazy(async () => {
  try {
    return { default: (await import('./ColorWheel')).ColorWheel }
  } catch {
    // Only a browser without a connection gets here.
    return { default: NoWheel }
  }
})

function NoWheel() {
  const t = useT()
  return <ListEmptyComponent text={t('This could not be loaded.')} />
}

/** One of the app's colours, or any other from a wheel. */
export function ColorChoice({ initial = NO_COLOR }: { initial?: string }) {
  const [kind, setKind] = useState<(typeof KINDS)[number]>('System Color')
  // Swatches compare by exact text: '#bec2ea' in small letters would check none of them.
  const [color, setColor] = useState(initial)
  return (
    <View style={globalStyles.gap16}>
      <MenuTabs tabs={KINDS} activeTab={kind} setActiveTab={setKind} />
      {kind === 'System Color' ? (
        <ScrollView horizontal bounces={false} showsHorizontalScrollIndicator={false}>
          <View role="radiogroup" style={styles.row}>
            {COLORS.map((each) => (
              <Touchable
                key={each}
                role="radio"
                aria-checked={each === color}
                accessibilityLabel={each}
                hitSlop={4}
                onPress={() => setColor(each === color ? NO_COLOR : each)}
                style={[styles.square, { backgroundColor: each }]}
              >
                {each === color ? <LineIcon name="check" size={24} color={theme.colors.palettes.white} /> : null}
              </Touchable>
            ))}
          </View>
        </ScrollView>
      ) : (
        <Suspense fallback={<SmallSpinner />}>
          <ColorWheel color={color} onChange={setColor} />
        </Suspense>
      )}
    </View>
  )
}

const styles = {
  row: { flexDirection: 'row', gap: 10 },
  square: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 6 },
} satisfies Record<string, ViewStyle>
