import { useNavigation } from '@react-navigation/native'
import { use, useLayoutEffect, useState, useSyncExternalStore, type ReactNode } from 'react'
import { Platform, View } from 'react-native'
import { InSight } from '@/api/client/inSight'
import { OnPage } from '@/api/helpers/filledIn'
import { useT } from '@/i18n'
import { Boundary } from '../controls/Boundary'
import { Link, type LinkProps } from '../controls/Link'
import { SmallSpinner } from '../controls/SmallSpinner'
import { GROWTH, TextGrowth } from '../controls/TextGrowth'

type Side = 'headerLeft' | 'headerRight'

/** Puts an element on the right of the screen's header. When it changes, it alone is drawn again, not the header. */
export const useHeaderRight = (element: ReactNode) => useHeader('headerRight', element)

export const useHeaderLeft = (element: ReactNode) => useHeader('headerLeft', element)

function useHeader(side: Side, element: ReactNode) {
  const navigation = useNavigation()
  const isInSight = use(InSight)
  const page = use(OnPage)
  const [place] = useState(() => createPlace(side))
  useLayoutEffect(() => navigation.setOptions({ [side]: () => <place.Content /> }), [navigation, side, place])
  // The header is drawn outside of the screen, but its buttons, menus and sheets belong to it.
  useLayoutEffect(
    () =>
      place.fill(
        <InSight value={isInSight}>
          <OnPage value={page}>{element}</OnPage>
        </InSight>,
      ),
    [place, isInSight, page, element],
  )
}

function createPlace(side: Side) {
  let element: ReactNode = null
  const listeners = new Set<() => void>()
  const subscribe = (listener: () => void) => {
    listeners.add(listener)
    return () => listeners.delete(listener)
  }
  return {
    fill(next: ReactNode) {
      element = next
      listeners.forEach((listener) => listener())
    },
    Content() {
      const shown = useSyncExternalStore(subscribe, () => element)
      return (
        <View style={styles[side]}>
          {/* Headers lie outside of their screens. */}
          <Boundary subject={shown} fallback={() => null}>
            <TextGrowth value={GROWTH.none}>{shown}</TextGrowth>
          </Boundary>
        </View>
      )
    },
  }
}

type HeaderLinkProps = Pick<LinkProps, 'text' | 'weight'> & {
  /** False turns it grey, and it takes no press. */
  isActive?: boolean
  /** Shows a spinner in its place. */
  isBusy?: boolean
  /** Takes no second press while the promise that it returns is open. */
  onPress: () => unknown
}

/** A word to press in the screen's header, for `useHeaderRight`. */
export const HeaderLink = ({ isActive = true, isBusy = false, weight = 'semibold', ...link }: HeaderLinkProps) =>
  isBusy ? (
    <SmallSpinner />
  ) : (
    <Link
      {...link}
      accessibilityRole="button"
      size="size5"
      weight={weight}
      color={isActive ? 'blue3' : 'gray2'}
      disabled={!isActive}
    />
  )

/** `isActive`: there is something to save. */
type HeaderSave = Pick<HeaderLinkProps, 'isActive'> & { isSaving?: boolean; onSave: () => unknown }

/** "Save" on the right of the screen's header. */
export function useHeaderSave({ isActive, isSaving, onSave }: HeaderSave) {
  const t = useT()
  useHeaderRight(<HeaderLink text={t('brv_label_save')} isActive={isActive} isBusy={isSaving} onPress={onSave} />)
}

// Phones' headers keep a distance of their own; the browser's has none.
const MARGIN = Platform.OS === 'web' ? 16 : 0
const styles = { headerLeft: { marginLeft: MARGIN }, headerRight: { marginRight: MARGIN } }
