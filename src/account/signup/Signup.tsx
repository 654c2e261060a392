import Ionicons from '@expo/vector-icons/Ionicons'
import { View, type ViewStyle } from 'react-native'
import { CUSTOMER, SUPPLIER, TALENT } from '@/api/constants/users'
import { useT } from '@/i18n'
import { Button, ButtonIcon, FieldError, FloatingTextInput, theme, type FieldMessages } from '@/ui'
import { EmailInput } from '../EmailInput'
import { EntryScreen } from '../EntryScreen'
import { NewPasswordInputs } from '../NewPasswordInputs'
import { OtherWay } from '../OtherWay'
import { useSignup } from './useSignup'

const ROLES = [
  { role: CUSTOMER, title: 'brv_label_customer', icon: 'business-outline' },
  { role: TALENT, title: 'brv_label_talent', icon: 'person-outline' },
  { role: SUPPLIER, title: 'brv_label_supplier', icon: 'people-outline' },
] as const

type RoleTilesProps = { chosen?: number; onChoose: (role: number) => void; error?: FieldMessages }

function RoleTiles({ chosen, onChoose, error }: RoleTilesProps) {
  const t = useT()
  const colorOf = (role: number) => (role === chosen ? colors.palettes.blue3 : colors.text.default)
  return (
    <>
      <View role="radiogroup" aria-label={t('brv_label_i_am')} style={styles.tiles}>
        {ROLES.map(({ role, title, icon }) => (
          <ButtonIcon
            key={role}
            title={t(title)}
            Icon={<Ionicons name={icon} size={28} color={colorOf(role)} />}
            isActive={role === chosen}
            onPress={() => onChoose(role)}
          />
        ))}
      </View>
      <FieldError error={error} />
    </>
  )
}

export function Signup() {
  const t = useT()
  const { state, setters, eventHandlers, memos } = useSignup()
  return (
    <EntryScreen
      title={t('brv_label_lets_create_account')}
      subtitle={t('brv_label_explore_best_talent_services_market')}
    >
      <RoleTiles chosen={state.userType} onChoose={setters.setUserType} error={state.errors?.userType} />
      <FloatingTextInput
        label={t('brv_label_name')}
        value={state.name}
        onChangeText={setters.setName}
        error={state.errors?.name}
        autoComplete="name"
      />
      <EmailInput value={state.email} onChangeText={setters.setEmail} error={state.errors?.email} />
      <NewPasswordInputs state={state} setters={setters} onSubmit={eventHandlers.onSignup} />
      <Button
        title={t('brv_label_create_account')}
        disabled={!memos.isComplete}
        loading={state.isLoading}
        onPress={eventHandlers.onSignup}
      />
      <OtherWay
        question={t('brv_label_already_have_account')}
        answer={t('brv_label_login')}
        onPress={eventHandlers.onPressSignin}
      />
    </EntryScreen>
  )
}

const { colors } = theme

const styles = {
  tiles: { flexDirection: 'row', marginHorizontal: -4, marginBottom: 16 },
} satisfies Record<string, ViewStyle>
