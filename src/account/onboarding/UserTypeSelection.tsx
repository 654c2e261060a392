/*
 * Lets a newcomer pick a role, stores it on the device and passes it on to the walkthrough. A tap
 * sets the wanted role, an effect writes it to storage, and only a finished write makes it the
 * chosen one that the tiles show.
 */
import { useEffect, useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { helpers } from '@/api'
import { CUSTOMER, TALENT } from '@/api/constants/users'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { Button, Logo, Page, Text } from '@/ui'
import { cardStyle } from '../LetterScreen'
import { RoleTiles } from '../RoleTiles'

const ROLES = [CUSTOMER, TALENT] as const

/** Asks who the app is for, before anybody has signed in. The answer counts at once. */
export function UserTypeSelection() {
  const t = useT()
  const { top } = useSafeAreaInsets()
  const [wanted, setWanted] = useState<number>(CUSTOMER)
  // Undefined until the first write is through, so no tile is marked before that.
  const [chosen, setChosen] = useState<number>()

  // Runs on mount too, so CUSTOMER is stored even if nobody taps a tile. When a write fails, the
  // error is logged and the tiles keep showing the role that was stored before.
  useEffect(() => {
    helpers.AsyncStorage.set('user_type', wanted).then(
      () => setChosen(wanted),
      (error) => helpers.log.error('The role could not be stored', error),
    )
  }, [wanted])

  return (
    <Page contentContainerStyle={[styles.content, { paddingTop: top + 40 }]}>
      <Logo />
      <View style={cardStyle}>
        <Text role="heading" size="size3" weight="bold" color="blue5" align="center" text={t('brv_label_i_am')} />
        <RoleTiles roles={ROLES} chosen={chosen} onChoose={setWanted} />
        <Button title={t('brv_label_next')} onPress={() => navigate('Onboarding', { user_type: chosen })} />
      </View>
    </Page>
  )
}

const styles = {
  content: { flexGrow: 1, gap: 40, paddingBottom: 24 },
} satisfies Record<string, ViewStyle>
