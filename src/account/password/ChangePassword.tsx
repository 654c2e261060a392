/*
 * Draws the form for a new password: three masked fields and a save button in the footer. The hook
 * holds the values, the checks and the request, and this page only maps its state onto the
 * controls. The button also reports success, by turning into a tick.
 */
import { sentenceCase, useT } from '@/i18n'
import { BringIntoSight, Button, Footer, globalStyles, LineIcon, Page, theme } from '@/ui'
import { MaskedInput } from './MaskedInput'
import { usePasswordChange } from './usePasswordChange'

/**
 * The order here is the order on the page. Each field name is a key of the hook's passwords, and
 * the literal types let the compiler check that lookup.
 */
const FIELDS = [
  { field: 'password', label: 'brv_label_password', autoComplete: 'current-password' },
  { field: 'newPassword', label: 'brv_label_new_password', autoComplete: 'new-password' },
  { field: 'confirmPassword', label: 'brv_label_new_password_confirmation', autoComplete: 'new-password' },
] as const

export function ChangePassword() {
  const t = useT()
  const { states, eventHandlers } = usePasswordChange()
  // Once done, the title gives way to the tick, and the accessibility label still names the
  // button.
  const { isDone } = states
  return (
    <Page
      contentContainerStyle={globalStyles.gap16}
      footer={
        <Footer>
          <Button
            newDesignStytem
            accessibilityLabel={t('brv_label_save_changes')}
            title={isDone ? '' : sentenceCase(t('brv_label_save_changes'))}
            icon={isDone && <LineIcon name="check" color={theme.colors.palettes.white} />}
            loading={states.loading}
            onPress={eventHandlers.onSaveChangesBtnPress}
            containerStyle={globalStyles.width100}
            buttonStyle={isDone && globalStyles.bgSuccess}
          />
        </Footer>
      }
    >
      {FIELDS.map(({ field, label, autoComplete }) => {
        // True for one field at most, since the hook keeps a single broken one.
        const isBroken = states.broken?.field === field
        return (
          <BringIntoSight key={field} when={isBroken && states.broken}>
            <MaskedInput
              label={t(label)}
              value={states.passwords[field]}
              isBroken={isBroken}
              autoComplete={autoComplete}
              onChangeText={(text) => eventHandlers.onChangeField(field, text)}
            />
          </BringIntoSight>
        )
      })}
    </Page>
  )
}
