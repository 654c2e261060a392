/*
 * Draws the registration page: a role, a name, an e-mail address and a new password with its
 * confirmation. All state lives in `useSignup`, whose values, errors and setters are handed to the
 * inputs.
 */
import { View } from 'react-native'
import { CUSTOMER, SUPPLIER, TALENT } from '@/api/constants/users'
import { useT } from '@/i18n'
import { Button, FieldError, FloatingTextInput } from '@/ui'
import { EmailInput } from '../EmailInput'
import { EntryScreen } from '../EntryScreen'
import { NewPasswordInputs } from '../NewPasswordInputs'
import { OtherWay } from '../OtherWay'
import { RoleTiles } from '../RoleTiles'
import { useSignup } from './useSignup'

/**
 * The roles on offer. The chosen one is kept as `userType` and becomes the single entry of `roles`
 * in the request.
 */
const ROLES = [CUSTOMER, TALENT, SUPPLIER] as const

export function Signup() {
  const t = useT()
  // `memos.isComplete` holds back the button alone. The password inputs get `onSignup` without
  // that condition, so it is the validation inside `onSignup` that decides what may be sent.
  const { state, setters, eventHandlers, memos } = useSignup()
  return (
    <EntryScreen
      title={t('brv_label_lets_create_account')}
      subtitle={t('brv_label_explore_best_talent_services_market')}
    >
      <View style={{ marginBottom: 16 }}>
        <RoleTiles roles={ROLES} chosen={state.userType} onChoose={setters.setUserType} />
        <FieldError error={state.errors.userType} />
      </View>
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
