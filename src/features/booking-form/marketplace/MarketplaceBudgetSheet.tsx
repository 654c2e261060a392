/*
 * Lets the user set a budget range, and optionally its type, in a bottom sheet. Edits go to a
 * local draft, which reaches the caller through onSave only when the bottom button is pressed. The
 * button is disabled and an alert shown while the upper amount is below the lower one.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { AMOUNT, AMOUNT_PER_HOUR, budgetCurrencies } from '@/features/bookings'
import { useT } from '@/i18n'
import { Card, globalStyles, Input, SheetContent, SheetModal, TabOptions, Text, type SheetModalProps } from '@/ui'
import { isBudgetTurnedRound, type Budget } from './rules'

type MarketplaceBudgetSheetProps = {
  reference: SheetModalProps['reference']
  onSave: (budget: Budget) => void
  /** What the fields start with. */
  item?: Budget
  showBudgetType?: boolean
}

/**
 * Used when no item is given. Amounts are strings because they are edited as text.
 */
const NOTHING: Budget = { budget_to: '0', budget_from: '0', budget_type: AMOUNT }

const TYPES = ([AMOUNT, AMOUNT_PER_HOUR] as const).map((value) => ({ value, label: budgetCurrencies[value] }))

const BOUNDS = [
  { field: 'budget_from', label: 'brv_label_from' },
  { field: 'budget_to', label: 'brv_label_to' },
] as const

/** From how much to how much a booking may cost. What was typed is still there when the sheet opens again. */
export function MarketplaceBudgetSheet(props: MarketplaceBudgetSheetProps) {
  const { reference, onSave, item = NOTHING, showBudgetType = true } = props
  const t = useT()
  // The item is read on the first render only; later changes to it don't reach the draft while
  // this component stays mounted.
  const [{ budget_from, budget_to, budget_type }, setBudget] = useState(item)
  // Picks out the three fields on purpose. The item may be a wider object, such as the whole
  // marketplace details, and saving all of it would write old copies of its other fields,
  // has_budget for one, over the current ones.
  const budget = { budget_from, budget_to, budget_type }
  const isRefused = isBudgetTurnedRound(budget)
  // The amount fields turn a comma into a point before they call this: "12,5" is kept as "12.5",
  // whereas parseFloat would stop at the comma and read 12.
  const change = (fields: Partial<Budget>) => setBudget((current) => ({ ...current, ...fields }))
  return (
    <SheetModal
      reference={reference}
      sheetHeight="50%"
      headerTitle={t('brv_label_budget')}
      headerRightIcon={<></>}
      showBottomButton
      childrenContentContainerStyle={globalStyles.gap12}
      render={(close) => (
        <SheetContent
          disabledBottomButton={isRefused}
          onBottomButtonPress={() => {
            onSave(budget)
            close()
          }}
        >
          {showBudgetType ? (
            <TabOptions
              options={TYPES}
              selectedItem={budget_type}
              setSelectedItem={(type) => change({ budget_type: type })}
            />
          ) : null}
          <View style={[globalStyles.row, globalStyles.gap8]}>
            {BOUNDS.map(({ field, label }) => (
              <Card.CardWrapper key={field} style={globalStyles.flex1}>
                <Input
                  label={t(label)}
                  labelRight={budgetCurrencies[budget_type]}
                  inputMode="decimal"
                  value={String(budget[field])}
                  onChangeText={(text) => change({ [field]: text.replace(',', '.') })}
                  containerStyle={globalStyles.noBorder}
                />
              </Card.CardWrapper>
            ))}
          </View>
          {isRefused ? (
            <Text
              role="alert"
              size="size6"
              style={globalStyles.colorDanger}
              text={t('brv_label_budget_to_must_be_greater_then_budget_from')}
            />
          ) : null}
        </SheetContent>
      )}
    />
  )
}
