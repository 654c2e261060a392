/*
 * Offers the departments of the fetched companies in a searchable list with one section per
 * company. Picking one hands the caller a complete home, made of the company's id and the
 * department's id and name; the choice itself is kept by the caller.
 */
import { queries } from '@/api'
import { useT } from '@/i18n'
import { globalStyles, SearchablePicker } from '@/ui'
import type { Home } from './usePoolUsers'

/** Companies and their departments stand in one list. */
export { OtherDeptPool as CompantList }

type OtherDeptPoolProps = { home: Home | undefined; onChange: (home: Home) => void }

/** Whose talents are asked: a department of any company that lends some. */
export function OtherDeptPool({ home, onChange }: OtherDeptPoolProps) {
  // The company's id comes from the picked department, not from the section it stands in.
  const t = useT()
  const query = queries.companies.useFetchRecipientPool()
  // Undefined until there is data. A company without a departments field becomes an empty section.
  const companies = query.data?.list.map(({ id, name, departments = [] }) => ({
    key: String(id),
    title: name,
    data: departments,
  }))
  return (
    <SearchablePicker
      listType="SectionList"
      label={t('brv_label_department')}
      headerTitle="brv_label_select_department"
      labelProperty="name"
      options={companies}
      query={query}
      selected={home?.department_id}
      selectedItemLabel={home?.department_name}
      onValueChange={(_, { id, name, company_id }) =>
        onChange({ company_id, department_id: id, department_name: name })
      }
      closeOnSelection
      showSelectedIcon
      showUnSelectedIcon={false}
      listItemStyle={globalStyles.justifyFlexStart}
    />
  )
}
