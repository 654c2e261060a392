import type { ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { CardWrapper } from '../../controls/Card'
import { LineIcon } from '../../controls/LineIcon'
import { SettingSwitch } from '../../controls/SettingSwitch'
import { Text } from '../../controls/Text'
import { Title } from '../../controls/Title'
import { Touchable } from '../../controls/Touchable'
import globalStyles from '../../theme/globalStyles'
import { theme } from '../../theme/theme'

type Switch = { value: boolean; toggleSwitch: (value: boolean) => unknown; disabled?: boolean }

type OwnerCardsProps = {
  /** Missing where there is no parent. */
  parentSettings?: Switch
  name: string
  /** Only a department has talents, groups and services to choose from. */
  isDepartment: boolean
  isFixed?: boolean
  onChoose: () => void
  activation: Switch
}

/** Heads a page of settings: whose they are, and whether they hold. */
export function OwnerCards(props: OwnerCardsProps) {
  const { parentSettings, name, isDepartment, isFixed, onChoose, activation } = props
  const t = useT()
  return (
    <>
      {parentSettings ? (
        <CardWrapper>
          <SettingSwitch label="brv_label_use_parent_settings" {...parentSettings} />
        </CardWrapper>
      ) : null}
      <Title text={t('brv_label_settings_for')} />
      <CardWrapper>
        <Touchable disabled={!isDepartment || isFixed} onPress={onChoose} style={styles.link}>
          <Text size="size6" weight="semibold" color="default" text={name} style={globalStyles.flex1} />
          {isDepartment ? <LineIcon name="chevron-right" size={20} color={theme.colors.palettes.gray3} /> : null}
        </Touchable>
        <SettingSwitch label="brv_label_activate_settings" {...activation} />
      </CardWrapper>
    </>
  )
}

const styles = {
  link: {
    ...globalStyles.borderBottom1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingHorizontal: 12,
  },
} satisfies Record<string, ViewStyle>
