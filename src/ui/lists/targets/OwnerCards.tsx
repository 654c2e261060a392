import type { Configuration } from '@/app/routes'
import { useT } from '@/i18n'
import { CardWrapper } from '../../controls/Card'
import { SettingLink } from '../../controls/SettingLink'
import { SettingSwitch } from '../../controls/SettingSwitch'
import { Title } from '../../controls/Title'

type Switch = { value: boolean; toggleSwitch: (value: boolean) => unknown; disabled?: boolean }

type OwnerCardsProps = {
  /** Missing where there is no parent. */
  parentSettings?: Switch
  /** Where the settings hold. Only a department has talents, groups and services to choose from. */
  level: Configuration
  /** For whom; without one, for everybody there. */
  name?: string
  isFixed?: boolean
  onChoose: () => void
  activation: Switch
}

/** Heads a page of settings: whose they are, and whether they hold. */
export function OwnerCards(props: OwnerCardsProps) {
  const { parentSettings, level, name, isFixed, onChoose, activation } = props
  const t = useT()
  const isDepartment = level.selected === 'departments'
  const everybody = isDepartment ? t('brv_label_all_talents') : `${t('brv_label_all_talents')} (${level.label ?? ''})`
  return (
    <>
      {parentSettings ? (
        <CardWrapper>
          <SettingSwitch label="brv_label_use_parent_settings" {...parentSettings} />
        </CardWrapper>
      ) : null}
      <Title text={t('brv_label_settings_for')} />
      <CardWrapper>
        <SettingLink
          text={name ?? everybody}
          disabled={!isDepartment || isFixed}
          showArrow={isDepartment}
          onPress={onChoose}
        />
        <SettingSwitch label="brv_label_activate_settings" {...activation} />
      </CardWrapper>
    </>
  )
}
