/*
 * Draws a two-step sheet over fixed example people: the first step shows the candidates, the
 * second takes a title. One page number decides the header's title, icon and actions as well as
 * which half of a double-width strip is in view. Both steps are rendered all the time, so going
 * back and forth keeps what was typed. The last step sends nothing: it closes the sheet, goes back
 * to the first page and calls tellExample.
 */
import { useState, type ReactNode } from 'react'
import { ScrollView, View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import {
  Avatar,
  beneath,
  Card,
  ExampleNote,
  globalStyles,
  Input,
  IOSStyleModal,
  LineIcon,
  Moving,
  tellExample,
  Text,
  theme,
} from '@/ui'
import { CANDIDATES } from './content'
import { DemoSearch, PersonRow } from './People'

/** Time for the sheet to go. */
const PAUSE = 200

/** Two pages side by side. Who closes the sheet on the second one finds it there again. */
export function CreateGroup({ show, onClose }: { show: boolean; onClose: () => void }) {
  // 1 or 2. It lives outside the modal's children, so it outlasts a close for as long as the
  // parent keeps this component rendered.
  const [page, setPage] = useState(1)
  const isFirst = page === 1

  // The order matters: the sheet is told to close first, and the page goes back to 1 only after
  // PAUSE. Reset at once, the strip would slide back in full view while the sheet is still
  // leaving.
  const create = () => {
    onClose()
    setTimeout(() => {
      setPage(1)
      void tellExample()
    }, PAUSE)
  }

  return (
    <IOSStyleModal
      show={show}
      contentHeight={0.9}
      title={`Create group ${page}/2`}
      onClose={onClose}
      leftHeaderIcon={isFirst ? 'close' : 'arrow-back-ios'}
      onPressLeftHeader={isFirst ? undefined : () => setPage(1)}
      rightHeader={isFirst ? 'Next' : 'Create'}
      onPressRightHeader={isFirst ? () => setPage(2) : create}
    >
      <ExampleNote />
      <View style={styles.window}>
        <Moving style={[styles.pages, { transform: [{ translateX: isFirst ? '0%' : '-50%' }] }]}>
          <Page isShown={isFirst}>
            <Members />
          </Page>
          <Page isShown={!isFirst}>
            <Title />
          </Page>
        </Moving>
      </View>
    </IOSStyleModal>
  )
}

/**
 * The page out of view is only shifted aside, so beneath is told which one that is. Each page has
 * a ScrollView of its own and keeps its own scroll position.
 */
const Page = ({ isShown, children }: { isShown: boolean; children: ReactNode }) => (
  <View {...beneath(!isShown)} style={globalStyles.flex1}>
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      {children}
    </ScrollView>
  </View>
)

/**
 * The count, the strip and the rows all come from CANDIDATES, so they agree.
 */
function Members() {
  const t = useT()
  return (
    <>
      <Text
        size="size6"
        weight="semibold"
        color="default"
        text={`${CANDIDATES.length} ${t('brv_label_member_selected')}`}
      />
      <ScrollView horizontal tabIndex={0} showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {CANDIDATES.map(({ id }) => (
          <View key={id}>
            <Avatar shape="square" size={50} />
            <View style={styles.cross}>
              <LineIcon name="close" size={12} color={theme.colors.palettes.white} />
            </View>
          </View>
        ))}
      </ScrollView>
      <DemoSearch placeholder="Search" />
      <Card.CardWrapper style={styles.card}>
        <Text size="size7" color="light2" text={t('brv_label_members')} />
        {CANDIDATES.map((person) => (
          <PersonRow key={person.id} person={person} />
        ))}
      </Card.CardWrapper>
    </>
  )
}

function Title() {
  const t = useT()
  const [title, setTitle] = useState('')
  return (
    <Input
      label={t('brv_label_group_title')}
      placeholder={t('brv_label_enter_group_title')}
      value={title}
      onChangeText={setTitle}
    />
  )
}

/**
 * A window 400 wide gives a strip of 800 and two pages of 400. A translate in percent counts from
 * the strip's own width, so -50% moves it by 400, one whole page. The padding of 8 in the avatar
 * strip makes room for the crosses, which stick out by 8 and would be cut off at its edge.
 */
const styles = {
  window: { flex: 1, overflow: 'hidden' },
  pages: { flex: 1, flexDirection: 'row', width: '200%' },
  page: { gap: 12, padding: 16, paddingBottom: 40 },
  strip: { gap: 12, paddingTop: 8, paddingRight: 8 },
  cross: {
    ...globalStyles.center,
    position: 'absolute',
    top: -8,
    right: -8,
    width: 20,
    height: 20,
    borderRadius: 10,
    backgroundColor: theme.colors.palettes.gray4,
  },
  card: { padding: 12 },
} satisfies Record<string, ViewStyle>
