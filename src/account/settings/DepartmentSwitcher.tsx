/*
 * Offers the user's departments in a dropdown and writes the picked id to the user settings, from
 * where the selection is read back.
 */
import { useUserSettingsContext } from '@/api'
import { departmentChoices } from '@/api/helpers/departmentChoices'
import { useT } from '@/i18n'
import { Card, Dropdown, Page } from '@/ui'

/** Chooses the active department. */
export function DepartmentSwitcher() {
  const t = useT()
  const { currentUSer, getActiveDeptID, updateUserSettings } = useUserSettingsContext()
  // The id in the label tells departments of the same name apart: id 7 named Elm reads "Elm (ID:
  // 7)".
  const options = departmentChoices(currentUSer).map(({ id, name }) => ({ value: id, label: `${name} (ID: ${id})` }))
  return (
    <Page>
      <Card.CardWrapper>
        <Dropdown
          label={t('brv_label_department')}
          options={options}
          selected={getActiveDeptID}
          onValueChange={(id) => updateUserSettings('department_id', id)}
        />
      </Card.CardWrapper>
    </Page>
  )
}
