/*
 * Draws the first step of the group form, a title field and a service picker in one card. Both are
 * controlled: values, messages and setters come from the parent, and nothing is checked or kept
 * here.
 */
import { useT } from '@/i18n'
import { CardItem, CardWrapper } from '../../../controls/Card'
import { Input } from '../../../inputs/Input'
import { SearchablePicker } from '../../../selects/SearchablePicker'
import { useTheme } from '../../../theme/ThemeContext'
import type { PagedQuery } from '../../nextPage'
import type { GroupErrors } from './useNewGroup'

type StepOneProps = {
  groupTitle: string
  setGroupTitle: (title: string) => void
  /**
   * One message for each field; a missing one means that the field has nothing to complain about.
   */
  error: GroupErrors
  /**
   * Already in the picker's shape: `value` is the service's id, which comes back through
   * `setSelectedService`.
   */
  services: readonly { value: number; label: string }[]
  /** Where the services come from. */
  query: PagedQuery
  /**
   * Null until a service has been picked.
   */
  selectedService: number | null
  setSelectedService: (id: number) => void
}

export function StepOne(props: StepOneProps) {
  const { groupTitle, setGroupTitle, error, services, query, selectedService, setSelectedService } = props
  const t = useT()
  const { text } = useTheme().colors
  // The title's label turns to the error colour along with its message, while the picker is handed
  // its message alone.
  return (
    <CardWrapper>
      <CardItem>
        <Input
          label={t('brv_label_group_title')}
          value={groupTitle}
          onChangeText={setGroupTitle}
          autoCapitalize="sentences"
          error={error.groupTitle}
          labelTextStyle={error.groupTitle ? { color: text.error } : null}
          containerStyle={styles.field}
        />
      </CardItem>
      <CardItem isLastItem>
        <SearchablePicker
          label={t('brv_label_services')}
          options={services}
          query={query}
          selected={selectedService}
          onValueChange={setSelectedService}
          closeOnSelection
          showSelectedIcon
          showUnSelectedIcon={false}
          listItemStyle={styles.service}
          error={error.service}
          style={styles.field}
        />
      </CardItem>
    </CardWrapper>
  )
}

const styles = { field: { borderWidth: 0 }, service: { justifyContent: 'flex-start' } } as const
