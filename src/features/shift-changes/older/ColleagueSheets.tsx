/*
 * Shows one of two modals for a colleague: a short menu, or their profile. The parent owns
 * `sheet`, and `onShow` is how this component asks for a change: the menu leads on to the profile,
 * and null closes whichever is open. Both modals stay in the tree and are switched through `show`.
 */
import { View, type ViewStyle } from 'react-native'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { globalStyles, IOSStyleModal, Text, theme, Touchable } from '@/ui'
import { ViewTalentShortProfileInfo } from './ViewTalentShortProfileInfo'

type Sheet = 'options' | 'profile'
/**
 * `colleague` matters to the profile alone, which stays empty while it is null. The parent should
 * therefore set it before or together with `sheet`.
 */
type ColleagueSheetsProps = { colleague: Talent | null; sheet: Sheet | null; onShow: (sheet: Sheet | null) => void }

/** What can be done with a colleague, and who they are. */
export function ColleagueSheets({ colleague, sheet, onShow }: ColleagueSheetsProps) {
  const t = useT()
  const close = () => onShow(null)
  // `sheet` can match only one of the two names, so asking for the profile also closes the menu,
  // in the same render.
  return (
    <>
      <IOSStyleModal
        transparentBackgroud
        show={sheet === 'options'}
        contentHeight={0.4}
        showHeader={false}
        onClose={close}
      >
        <View style={styles.options}>
          <View style={styles.group}>
            <Option title={t('brv_label_view_profile')} onPress={() => onShow('profile')} />
            <View style={globalStyles.borderBottom1} />
            <Option title={t('brv_label_message')} />
          </View>
          <View style={styles.group}>
            <Option title={t('brv_label_cancel')} onPress={close} />
          </View>
        </View>
      </IOSStyleModal>
      <IOSStyleModal show={sheet === 'profile'} contentHeight={0.5} showHeader={false} onClose={close}>
        {colleague ? <ViewTalentShortProfileInfo {...colleague} /> : null}
      </IOSStyleModal>
    </>
  )
}

/**
 * `hitSlop` is 0 because options lie right next to each other: a wider press area would reach into
 * the neighbour.
 */
const Option = ({ title, onPress }: { title: string; onPress?: () => void }) => (
  <Touchable hitSlop={0} onPress={onPress} style={styles.option}>
    <Text size="size4" color="primary" text={title} />
  </Touchable>
)

/**
 * `flex-end` pushes the groups to the bottom of the modal, and the hidden overflow clips the
 * options to the round corners of their group.
 */
const styles = {
  options: { flex: 1, justifyContent: 'flex-end', gap: 10, padding: 16, paddingBottom: 40 },
  group: { overflow: 'hidden', borderRadius: 14, backgroundColor: theme.colors.palettes.white },
  option: { ...globalStyles.center, height: 56 },
} satisfies Record<string, ViewStyle>
