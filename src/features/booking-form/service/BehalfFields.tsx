/*
 * Lets a supplier choose a department and then a customer, with the municipality picked in the
 * header of the department sheet. The choices live in `behalf`; the pickers show them and report
 * new rows to it. One choice opens the next: there are no sections without a municipality and no
 * customers without a department, and the empty list then says what to choose first.
 */
import { createContext, use } from 'react'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, SearchablePicker } from '@/ui'
import type { Behalf } from './useBehalf'

/** Reaches into the sheet of departments. */
const BehalfContext = createContext<Behalf | null>(null)

/** The customer's department and the customer for whom a supplier books. */
export function BehalfFields({ behalf }: { behalf: Behalf }) {
  const t = useT()
  const { chosen, errors, sections, customers } = behalf
  const { municipality, department, customer } = chosen
  // `errors` holds keys of texts, so they are translated here; a field without one gives null.
  const error = (field: keyof typeof errors) => (errors[field] ? t(errors[field]) : null)
  return (
    <BehalfContext value={behalf}>
      <View style={globalStyles.gap12}>
        <SearchablePicker
          {...ONE_CHOICE}
          label={t('brv_label_department')}
          headerTitle="brv_label_departments"
          listType="SectionList"
          labelProperty="name"
          options={sections}
          selected={department?.id}
          showTextInput={!department}
          text1={department?.name}
          text2={department && ` / ${department.company?.name}`}
          onValueChange={(_, row) => behalf.chooseDepartment(row)}
          showSearchHeader={false}
          RenderSheetHeader={MunicipalityField}
          emptyText={municipality ? undefined : t('brv_label_please_select_municipality')}
          error={error('department')}
        />
        <SearchablePicker
          {...ONE_CHOICE}
          label={t('brv_label_customer')}
          headerTitle="brv_label_customers"
          labelProperty="name"
          options={department ? (customers.data?.list ?? []) : []}
          query={customers}
          emptyText={department ? undefined : t('brv_label_please_select_department')}
          onRefresh={() => customers.refetch()}
          showAvatar
          selected={customer?.id}
          selectedItemLabel={customer?.name}
          onValueChange={(_, row) => behalf.chooseCustomer(row)}
          error={error('customer')}
        />
      </View>
    </BehalfContext>
  )
}

/**
 * Handed to the picker as a component, without props from here, so it takes `behalf` from the
 * context. Choosing a municipality drops the department and the customer, because
 * `chooseMunicipality` starts the choice afresh.
 */
function MunicipalityField() {
  const t = useT()
  const behalf = use(BehalfContext)
  // The context is null outside its provider; with this line the rest can read `behalf` without
  // further checks.
  if (!behalf) return null
  const { chosen, errors, municipalities, chooseMunicipality } = behalf
  return (
    <View style={[globalStyles.paddingHorizontal16, globalStyles.paddingTop10]}>
      <SearchablePicker
        {...ONE_CHOICE}
        label={t('brv_label_municipality')}
        headerTitle="brv_label_municipalities"
        labelProperty="name"
        options={municipalities}
        selected={chosen.municipality?.id}
        selectedItemLabel={chosen.municipality?.name}
        onValueChange={(_, row) => chooseMunicipality(row)}
        error={errors.municipality && t(errors.municipality)}
      />
    </View>
  )
}

/**
 * May stand below the components because they read it while rendering, when the module has run to
 * its end. Reading it at module level further up would throw.
 */
const ONE_CHOICE = {
  closeOnSelection: true,
  showSelectedIcon: true,
  showUnSelectedIcon: false,
  listItemStyle: globalStyles.justifyFlexStart,
} as const
