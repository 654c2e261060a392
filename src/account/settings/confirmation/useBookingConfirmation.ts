import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import type { ConfirmationFillSetting } from '@/api/departments'
import type { ScreenProps } from '@/app/routes'
import { t } from '@/i18n'
import { showToast } from '@/platform/messages'
import { navigate } from '@/platform/navigation'
import { useDraft, type SupplierSelection } from '@/ui'
import { useBehalfSuppliers } from './useBehalfSuppliers'

const INCLUDES = ['confirmationFillSetting']
const DEPARTMENT = 'App\\Modules\\Departments\\Models\\Department'

const EMPTY: Omit<ConfirmationFillSetting, 'id' | 'entity_id' | 'entity_type' | 'address_1_field_required'> = {
  booker_name_enabled: false,
  booker_name_required: false,
  booker_name_placeholder: '',
  staff_name_enabled: false,
  staff_name_required: false,
  staff_name_placeholder: '',
  reference_name_enabled: false,
  reference_name_required: false,
  reference_name_placeholder: '',
  additional_field_enabled: false,
  additional_field_required: false,
  additional_field_placeholder: '',
  phone_enabled: false,
  phone_required: false,
  phone_placeholder: '',
  allow_booking_on_behalf: false,
  default_notification_type: 'email',
  default_email: [],
  inherit: false,
}

export type ConfirmationForm = typeof EMPTY & Partial<ConfirmationFillSetting>

type ConfirmationOwner = { confirmation_fill_setting?: ConfirmationFillSetting | null }

const formOf = ({ confirmation_fill_setting: settings }: ConfirmationOwner): ConfirmationForm => ({
  ...EMPTY,
  ...settings,
  default_email: settings?.default_email ?? [],
})

/** Whose settings are stored: a department for its admin, else the user. */
function useOwner(departmentId: number | null) {
  const { currentUSer } = useUserSettingsContext()
  const department = queries.departments.useFetchDepartmentById({ department_id: departmentId, includes: INCLUDES })
  const profile = queries.auth.useCurrentUserProfile(
    { id: currentUSer?.id, includes: INCLUDES },
    { enabled: Boolean(currentUSer) && !departmentId },
  )
  return departmentId ? department : profile
}

/** What the booking form asks for and whom it notifies, and which suppliers may book for the department. */
export function useBookingConfirmation({ route, navigation }: ScreenProps<'BookingConfirmation'>) {
  const { configuration } = route.params
  const { getActiveDeptID, isDepartmentAdmin, isCustomer } = useUserSettingsContext()
  // The record belongs to a department: a company's or municipality's id would name another one.
  const chosenId = configuration.selected === 'departments' ? configuration.id : getActiveDeptID
  const departmentId = isDepartmentAdmin ? chosenId : null
  const owner = useOwner(departmentId)
  const suppliers = useBehalfSuppliers(isDepartmentAdmin && isCustomer ? chosenId : null)
  const saveSettings = mutations.bookings.useBookingConfirmFill()

  const draft = useDraft<ConfirmationOwner, ConfirmationForm>(String(departmentId), owner, formOf)
  const [isLocked, setIsLocked] = useState(false)
  const [isSaving, setIsSaving] = useState(false)
  const isChanged = draft.isChanged || suppliers.states.isChanged

  const handleFieldChange = <Field extends keyof ConfirmationForm>(field: Field, value: ConfirmationForm[Field]) =>
    draft.change((form) => ({ ...form, [field]: value }))

  async function handleSavePress() {
    setIsSaving(true)
    const entity = departmentId ? { entity_id: departmentId, entity_type: DEPARTMENT } : {}
    const saving = draft.save((form) => helpers.submit(saveSettings, { ...form, ...entity }))
    // With nobody chosen all suppliers may book, unless the settings forbid it by then.
    const isReady = suppliers.states.count > 0 || (await saving)
    const [isSaved, ofSuppliers] = await Promise.all([saving, isReady && suppliers.save()])
    setIsSaving(false)
    // What was typed stays, so that it can be saved again.
    if (!isSaved || ofSuppliers === false) return
    // Who has left the page meanwhile isn't taken back.
    if (navigation.isFocused()) navigate('SettingsMain')
    const text1 = t('brv_label_booking_confirmation_settings_saved')
    showToast({ type: 'success', text1, text2: ofSuppliers && t(ofSuppliers) })
  }

  return {
    states: {
      form: draft.form ?? EMPTY,
      isLocked,
      isLoaded: draft.form !== null,
      isLoading: owner.isFetching && !owner.data,
      error: owner.error,
      canSave: isChanged && !isSaving,
    },
    suppliers,
    setters: { setIsLocked },
    eventHandlers: {
      handleSavePress,
      reload: owner.refetch,
      handleFieldChange,
      /** To the server no chosen supplier means every one: who takes off the last allows none. */
      chooseSuppliers(selection: SupplierSelection) {
        suppliers.setters.choose(selection)
        if (suppliers.states.hasAny && !Object.keys(selection).length) {
          handleFieldChange('allow_booking_on_behalf', false)
        }
      },
      /** Who allows it again without anybody chosen finds those who could before. */
      allowSuppliers(isAllowed: boolean) {
        handleFieldChange('allow_booking_on_behalf', isAllowed)
        if (isAllowed && !suppliers.states.count) suppliers.setters.chooseAsBefore()
      },
    },
  }
}

export type Confirmation = ReturnType<typeof useBookingConfirmation>
