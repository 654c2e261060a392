import { useState } from 'react'
import { helpers, mutations, queries } from '@/api'
import type { SupplierSelection } from '@/ui'

const selectionOf = (ids: number[]): SupplierSelection => Object.fromEntries(ids.map((id) => [id, id]))

/** The suppliers that may book for a department. Nothing stored means all of them. */
export function useBehalfSuppliers(departmentId: number | null) {
  const [search, setSearch] = useState('')
  const [edited, setEdited] = useState<SupplierSelection | null>(null)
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

  const isLoaded = Boolean(stored.data && all.data)
  const storedIds = stored.data?.list.map((entry) => entry.supplier_department_id) ?? []
  const allIds = all.data?.list.map(({ id }) => id) ?? []
  const selected = edited ?? selectionOf(storedIds.length ? storedIds : allIds)
  const count = Object.keys(selected).length

  return {
    states: {
      isShown: departmentId !== null,
      isLoaded,
      error: isLoaded ? null : (stored.error ?? all.error),
      isChanged: edited !== null,
      selected,
      count,
      hasAny: allIds.length > 0,
      isEveryone: isLoaded && count === allIds.length,
      search,
    },
    setters: { setSearch, setEdited },
    apis: { found, reload: () => Promise.all([stored, all].map((list) => list.error && list.refetch())) },
    /** Answers what to tell the user, or false when it failed. A choice that nobody has touched stays as it is stored. */
    async save() {
      if (departmentId === null || !edited) return ''
      const ids = Object.values(selected).map(Number)
      const department = { department_id: departmentId }
      if (!ids.length) return (await helpers.submit(removeAll, department)) && 'brv_label_all_departments_removed'
      const choice = { ...department, supplier_department_ids: ids }
      return (await helpers.submit(add, choice)) && 'brv_label_departments_added'
    },
  }
}
