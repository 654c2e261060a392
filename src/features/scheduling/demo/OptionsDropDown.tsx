/*
 * Shows a label with the chosen option, and opens a sheet that lists the options. Touching an
 * option stores it and shuts the sheet, while closing the sheet by other means leaves the choice
 * as it was. The choice lives in this component alone: the parent isn't told of it, and it is gone
 * after an unmount.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { useState, type ComponentProps } from 'react'
import { View, type ViewStyle } from 'react-native'
import { globalStyles, IOSStyleModal, LineIcon, Page, Text, theme, Touchable } from '@/ui'

type OptionsDropDownProps = {
  label: string
  /**
   * Options serve as their own React keys, so no text may occur twice.
   */
  list: readonly string[]
  /** Chosen at first. */
  initial: string | undefined
  /** Stands before each option. */
  icon?: ComponentProps<typeof Ionicons>['name']
}

/** Shows the chosen option, and opens a sheet with all of them. */
export function OptionsDropDown({ label, list, initial, icon }: OptionsDropDownProps) {
  // The initial option counts at the first render only; a new value from the parent later changes
  // nothing. It isn't looked up in the list either, so a text from outside the list would show as
  // chosen.
  const [chosen, setChosen] = useState(initial)
  const [isOpen, setIsOpen] = useState(false)
  const close = () => setIsOpen(false)
  // Both updates come from one touch, so React draws the new choice and the closing sheet
  // together.
  const choose = (option: string) => {
    setChosen(option)
    close()
  }
  return (
    <>
      <Touchable
        accessibilityLabel={`${label}, ${chosen}`}
        aria-haspopup="dialog"
        hitSlop={0}
        onPress={() => setIsOpen(true)}
        style={styles.face}
      >
        <View>
          <Text size="size7" color="light2" text={label} />
          <Text size="size5" weight="semibold" color="default" text={chosen} />
        </View>
        <LineIcon name="chevron-down" size={20} color={theme.colors.palettes.gray4} />
      </Touchable>
      <IOSStyleModal show={isOpen} onClose={close} showHeader={false} contentHeight={0.4} title={label}>
        <Page
          bounces={false}
          showsVerticalScrollIndicator={false}
          style={globalStyles.bgWhite}
          contentContainerStyle={globalStyles.padding0}
        >
          {list.map((option) => (
            <Touchable key={option} hitSlop={0} onPress={() => choose(option)} style={styles.option}>
              {icon ? <Ionicons aria-hidden name={icon} size={20} color={theme.colors.text.light2} /> : null}
              <Text size="size5" color="default" text={option} />
            </Touchable>
          ))}
        </Page>
      </IOSStyleModal>
    </>
  )
}

const styles = {
  face: { ...globalStyles.rowSpaceBetween, minHeight: 56, paddingHorizontal: 12 },
  option: {
    ...globalStyles.rowAlignCenter,
    ...globalStyles.borderBottom1,
    gap: 10,
    minHeight: 52,
    paddingHorizontal: 16,
  },
} satisfies Record<string, ViewStyle>
