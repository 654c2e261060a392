/*
 * Shows the walkthrough as a sideways pager above a footer with skip, dots and a forward button.
 * The scroll position is the source of truth: a swipe and a tap on the button both move the pager,
 * and its scroll events then set the index. The dots and the label of the button follow from that
 * index. Skipping, and going forward from the last page, both lead to sign-in.
 */
import { useRef, useState } from 'react'
import {
  Image,
  ScrollView,
  useWindowDimensions,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ViewStyle,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { Footer, globalStyles, LineIcon, Link, ListPage, Text, theme, Touchable } from '@/ui'
import { PAGES, type WalkthroughPage } from './pages'

/** Three pages about the app, swiped sideways. */
export function Onboarding() {
  const { width } = useWindowDimensions()
  const { top } = useSafeAreaInsets()
  const pager = useRef<ScrollView>(null)
  const [index, setIndex] = useState(0)
  // Counted from PAGES, so a page can be added or removed there without a change here.
  const isLast = index === PAGES.length - 1

  // Moves the pager but leaves the index alone; settle sets it once the scroll events come in. On
  // a window 390 wide, page 0 scrolls to x = 390 and page 1 to x = 780.
  function forward() {
    if (isLast) return navigate('Signin')
    pager.current?.scrollTo({ x: (index + 1) * width })
  }

  // Rounds to the nearest page, so the dots change halfway through a swipe: with a width of 390,
  // an offset of 180 gives 0.46 and stays on page 0, while 200 gives 0.51 and counts as page 1.
  const settle = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setIndex(Math.round(nativeEvent.contentOffset.x / width))

  return (
    <ListPage
      footer={<Steps index={index} isLast={isLast} onForward={forward} />}
      style={[globalStyles.bgWhite, { paddingTop: top }]}
    >
      <ScrollView
        ref={pager}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={100}
        onScroll={settle}
      >
        {PAGES.map((page) => (
          <Slide key={page.title} width={width} {...page} />
        ))}
      </ScrollView>
    </ListPage>
  )
}

/**
 * Takes the window's width because paging stops at multiples of the pager's own width; a narrower
 * or wider slide would come to rest off its edge. The picture takes the height that the two texts
 * leave.
 */
const Slide = ({ infoGraph, title, subtitle, width }: WalkthroughPage & { width: number }) => (
  <View style={[styles.page, { width }]}>
    <Image
      source={infoGraph}
      resizeMode="contain"
      style={styles.picture}
      accessibilityIgnoresInvertColors
      aria-hidden
    />
    <Text
      role="heading"
      size="size3"
      weight="bold"
      color="blue5"
      align="center"
      adjustsFontSizeToFit
      numberOfLines={1}
      text={title}
    />
    <Text size="size6" color="default" align="center" text={subtitle} />
  </View>
)

type StepsProps = { index: number; isLast: boolean; onForward: () => void }

/**
 * The two sides share the free width equally, which keeps the dots in the middle however long the
 * translated labels are.
 */
function Steps({ index, isLast, onForward }: StepsProps) {
  const t = useT()
  return (
    <Footer style={styles.steps}>
      <View style={styles.side}>
        <Link text={t('brv_label_skip')} size="size5" onPress={() => navigate('Signin')} />
      </View>
      <View style={styles.dots} aria-hidden>
        {PAGES.map(({ title }, page) => (
          <View key={title} style={[styles.dot, { opacity: page === index ? 1 : 0.2 }]} />
        ))}
      </View>
      <View style={[styles.side, styles.right]}>
        <Touchable onPress={onForward} style={styles.forward}>
          <Text size="size5" weight="semibold" color="white" text={t(isLast ? 'brv_label_done' : 'brv_label_next')} />
          {!isLast && <LineIcon name="chevron-right" size={18} color={white} />}
        </Touchable>
      </View>
    </Footer>
  )
}

/**
 * Has to stand above the styles, which read blue3 as the module loads. The components read these
 * only when they render, so they can come earlier.
 */
const { white, blue3 } = theme.colors.palettes

const styles = {
  page: { flex: 1, paddingHorizontal: 24, paddingBottom: 24, gap: 12 },
  picture: { flex: 1, width: '100%' },
  steps: { gap: 0, paddingTop: 8, paddingHorizontal: 24, borderTopWidth: 0 },
  side: { flex: 1, alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  dots: { flexDirection: 'row', gap: 8 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: blue3 },
  forward: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 18,
    paddingVertical: 10,
    borderRadius: 22,
    backgroundColor: blue3,
  },
} satisfies Record<string, ViewStyle>
