/*
 * Keeps a draft of the suppliers that may book for a department and saves it. The stored choice
 * and the full list are combined into the allowed ids, the draft starts from those, and the
 * sheet's selection replaces them. Searching has a query of its own, so it changes what the sheet
 * lists but not the counts. Without a department the three queries are off.
 */
import { useState } from 'react'
import { helpers, mutations, queries } from '@/api'
import { combined } from '@/api/helpers/together'
import { useDraft, type SupplierSelection } from '@/ui'

type StoredSuppliers = { list: { supplier_department_id: number }[] }

/** Nothing stored means all of them. */
function allowedOf(stored: StoredSuppliers, all: { list: { id: number }[] }) {
  // Stored 4 and 9 give [4, 9]; nothing stored gives the ids of the full list, so the draft names
  // everyone explicitly.
  const ids = stored.list.map((entry) => entry.supplier_department_id)
  return { ids: ids.length ? ids : all.list.map(({ id }) => id) }
}

/**
 * The sheet wants a record: [4, 9] becomes { 4: 4, 9: 9 }, and choose reads the values back as
 * numbers.
 */
const selectionOf = (ids: number[]): SupplierSelection => Object.fromEntries(ids.map((id) => [id, id]))

/**
 * Order doesn't matter: [4, 9] equals [9, 4]. Comparing lengths and one direction is enough as
 * long as no id is repeated.
 */
const isSameChoice = (ids: number[], others: number[]) =>
  ids.length === others.length && ids.every((id) => others.includes(id))

/** The suppliers that may book for a department. */
export function useBehalfSuppliers(departmentId: number | null) {
  const [search, setSearch] = useState('')
  const filter = { department_id: departmentId }
  const query = { enabled: departmentId !== null }
  const stored = queries.departments.useFetchBehalfDepartments({ filter }, query)
  const all = queries.departments.useFetchSupplierDepartments({ filter, showAll: true }, query)
  const found = queries.departments.useFetchSupplierDepartments(
    { filter, search: search || undefined, showAll: true },
    query,
  )
  const add = mutations.departments.useAddBehalfDepartments()
  const removeAll = mutations.departments.useRemoveAllBehalfDepartments()

  const allowed = combined(stored, all, allowedOf)
  const draft = useDraft(String(departmentId), allowed, ({ ids }) => ({ ids }))
  const ids = draft.form?.ids ?? []
  const isLoaded = draft.form !== null
  // Zero until the full list is there; isEveryone therefore also asks for a loaded draft, or 0 of
  // 0 would count as everyone.
  const allCount = all.data?.list.length ?? 0

  return {
    states: {
      isShown: departmentId !== null,
      isLoaded,
      error: isLoaded ? null : allowed.error,
      isChanged: draft.isChanged,
      selected: selectionOf(ids),
      count: ids.length,
      hasAny: allCount > 0,
      isEveryone: isLoaded && ids.length === allCount,
      search,
    },
    setters: {
      setSearch,
      choose: (selection: SupplierSelection) => draft.change(() => ({ ids: Object.values(selection).map(Number) })),
      chooseAsBefore: () => draft.drop(),
    },
    apis: { found, reload: allowed.refetch },
    /** Answers what to tell the user, or false when it failed. Where nobody has chosen others nothing is sent. */
    async save() {
      // The empty text means there was nothing to send, which callers must keep apart from false,
      // a failure.
      if (departmentId === null || !allowed.data || isSameChoice(ids, allowed.data.ids)) return ''
      let told = ''
      // The message is chosen inside the callback, because only there the latest ids are known
      // that decide between adding and removing all.
      const isSaved = await draft.save((latest) => {
        // Two who each take off some of them don't open the department to everyone.
        const chosen = latest.ids.length ? latest.ids : ids
        told = chosen.length ? 'brv_label_departments_added' : 'brv_label_all_departments_removed'
        return chosen.length
          ? helpers.submit(add, { department_id: departmentId, supplier_department_ids: chosen })
          : helpers.submit(removeAll, { department_id: departmentId })
      })
      return isSaved && told
    },
  }
}
