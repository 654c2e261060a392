/*
 * Loads a department's leave types and one service's rule, merges them into editable rows and
 * saves them again. Both queries are combined into `saved`, from which `useEditedTypes` and
 * `typesUnderRule` make the rows that the screen shows. An edit goes through the `edited` handlers
 * and leaves `saved` as it is, so that `isGrantChanged` can compare the two. Saving first checks
 * that the rows are complete, then sends the types, then the rule.
 */
import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { combined } from '@/api/helpers/together'
import type { HolidayTypeForm } from '@/api/holidayTypes'
import type { Configuration } from '@/app/routes'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { useEditedTypes, type TypeId } from '../useEditedTypes'
import { isGrantChanged, lacksName, lacksQuota, ruleBody, typesBody, typesUnderRule, type Saved } from './rules'

/**
 * `can_edit` must be true here: `TypeCard` disables the name and hides the delete button without
 * it, so an added type could be neither named nor removed.
 */
const NEW_TYPE = { name: '', default_quota: '', unlimited: false, can_edit: true }

/** The leave types of a department, with what it grants to the talents of one service. */
export function useWorkingRules(configuration?: Configuration) {
  const t = useT()
  const { getActiveDeptID, getActiveDepartment } = useUserSettingsContext()
  // A configuration for something other than departments, or one without an id, is ignored, and
  // the user's active department takes its place.
  const chosen = configuration?.selected === 'departments' && configuration.id ? configuration : undefined
  const departmentId = chosen?.id ?? getActiveDeptID
  const [serviceId, setServiceId] = useState<number | null>(null)
  const [refusedIds, setRefusedIds] = useState<TypeId[]>([])
  const services = queries.services.useFetchServicesList({ all: true })
  const typesQuery = queries.holidays.useFetchHolidayTypesByDID({ departmentId, serviceId })
  const ruleQuery = queries.workingRules.useFetchWorkingRules({ departmentId, serviceId })
  const saveTypes = mutations.holidays.useUpdateHolidayTypesByDID({ department_id: departmentId })
  const saveRule = mutations.workingRules.useUpdateWorkingRules({ department_id: departmentId })

  // Rows can't be made from one answer alone, since the rule's quotas are laid over the
  // department's types.
  const isSuccess = typesQuery.isSuccess && ruleQuery.isSuccess
  const saved = combined(typesQuery, ruleQuery, (types, rule) => ({ types, rule }))
  // The first argument differs for each pair of department and service, such as "4/12" and "4/13".
  const edited = useEditedTypes(`${departmentId}/${serviceId}`, { ...saved, isSuccess }, typesUnderRule)
  const { types, isLoaded } = edited

  const refreshApis = async () => {
    if (!serviceId) return
    // The edits are dropped only after a reading without error, so a failed refresh doesn't cost
    // the user what was typed.
    const { error } = await saved.refetch()
    if (!error) edited.drop()
  }

  /** First the types, then the service's rule, which needs their ids. */
  const send = async (rows: HolidayTypeForm[], latest: Saved) => {
    if (!serviceId) return false
    const errorTitle = 'brv_label_holiday_saved_error'
    // Filled in `onSuccess` with the types as they were answered. The rule can't be built from
    // `rows` instead: an added row may have an id like 'new-1', and `Number` makes NaN of that.
    let withIds: HolidayTypeForm[] = []
    const hasTypes = await helpers.submit(saveTypes, typesBody(rows, latest, departmentId), {
      errorTitle,
      onSuccess: (answered) => void (withIds = answered),
    })
    // Without the answered types `withIds` is still empty, and the rule would be sent with no
    // leaves in it.
    if (!hasTypes) return false
    // Only this second request has a success title, so the user hears of success once both parts
    // are stored.
    return helpers.submit(
      saveRule,
      { service_id: serviceId, data: ruleBody(withIds, { rows, rule: latest.rule }) },
      { errorTitle, successTitle: 'brv_label_holiday_saved_success' },
    )
  }

  return {
    states: {
      departmentName: chosen ? chosen.label : getActiveDepartment?.name,
      serviceId,
      services: (services.data?.list ?? [])
        .map(({ id, name }) => ({ value: id, label: t(name) }))
        .sort((one, other) => (one.label < other.label ? -1 : 1)),
      types: types.map((type) => ({ type, becomesDefault: saved.data ? isGrantChanged(type, saved.data) : false })),
      isLoaded,
      isLoading: saved.isFetching,
      error: saved.error,
      isSaving: edited.isSaving,
      /** Of the types that an attempt to save found incomplete: another list for each attempt. */
      refusedIds,
    },
    eventHandlers: {
      selectService(id: number) {
        // Choosing the same service again changes nothing, so edits and marks stay.
        if (id === serviceId) return
        // The types are the department's: a second service finds them read already.
        if (serviceId) void typesQuery.refetch()
        // The marks are cleared along with this, because they belong to the rows of the service
        // that was left.
        setServiceId(id)
        setRefusedIds([])
      },
      handleOnValueChange: edited.change,
      handleAddHolidayType: () => edited.add(NEW_TYPE),
      handleDeleteHoliday: edited.remove,
      refreshApis,
      handleOnSavePress() {
        // A quota is required only where the type has a limit: "many" is refused, "0" passes.
        const incomplete = types.filter((type) => lacksName(type) || lacksQuota(type)).map(({ id }) => id)
        // Set even when nothing is incomplete, which removes the marks of an earlier attempt.
        setRefusedIds(incomplete)
        if (!incomplete.length) return edited.save(send)
        showToast({ type: 'error', text1: t('brv_label_please_fill_all_required_fields') })
      },
    },
    apis: { services },
  }
}
