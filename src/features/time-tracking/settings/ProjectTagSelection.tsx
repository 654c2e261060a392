/*
 * Edits a list of projects or tags in a sheet. Labels works on a draft of the chosen labels and
 * the text being typed; the list reaches the parent through onSave when the bottom button is
 * pressed, so closing the sheet otherwise leaves it as it was.
 */
import { useFormState } from '@/api/helpers/filledIn'
import { useT } from '@/i18n'
import { LineIcon, SheetContent, SheetModal, TagsInput, Text, theme, Touchable, type SheetModalProps } from '@/ui'
import { splitLabels } from './rules'

type ProjectTagSelectionProps = {
  reference: SheetModalProps['reference']
  type: 'projects' | 'tags'
  labels: string[]
  onSave: (labels: string[]) => void
}

/** Edits what talents choose from. Only saving changes it. */
export function ProjectTagSelection({ reference, ...props }: ProjectTagSelectionProps) {
  const t = useT()
  return (
    <SheetModal
      reference={reference}
      headerTitle={t(`brv_label_${props.type}`)}
      headerRightIcon={<></>}
      scrollable
      childrenContentContainerStyle={{ gap: 12, paddingTop: 6 }}
      showBottomButton
      bottomButtonTitle={t('brv_label_save_changes')}
      render={(close) => <Labels {...props} close={close} />}
    />
  )
}

function Labels({ type, labels, onSave, close }: Omit<ProjectTagSelectionProps, 'reference'> & { close: () => void }) {
  const t = useT()
  const [chosen, setChosen] = useFormState(labels)
  const [text, setText] = useFormState('')

  /** A comma ends a label. */
  const change = (next: string) => {
    // Everything before the last comma becomes labels, and what follows stays in the field. Of
    // "a,b,c" the part "a,b" is split and "c" remains. Without a comma the index is -1, so nothing
    // is split and the slice from 0 keeps the whole text. Submitting adds a comma to get the same
    // effect.
    const end = next.lastIndexOf(',')
    if (end >= 0) setChosen(splitLabels(chosen, next.slice(0, end)))
    setText(next.slice(end + 1))
  }
  const save = () => {
    // Text still in the field counts too, so that a last label without a comma is not lost.
    onSave(splitLabels(chosen, text))
    close()
  }
  return (
    <SheetContent onBottomButtonPress={save}>
      <TagsInput
        label={t(`brv_label_${type}`)}
        placeholder={t('Enter text')}
        tagsData={chosen}
        onTagPress={(label) => setChosen(chosen.filter((other) => other !== label))}
        value={text}
        onChangeText={change}
        onSubmitEditing={() => change(`${text},`)}
        icon={
          <Touchable accessibilityLabel={t('brv_label_clear')} onPress={() => setChosen([])}>
            <LineIcon name="close" size={20} color={theme.colors.palettes.gray3} />
          </Touchable>
        }
      />
      <Text size="size7" color="light2" text={t(`brv_label_comma_to_separate_${type}`)} />
    </SheetContent>
  )
}
