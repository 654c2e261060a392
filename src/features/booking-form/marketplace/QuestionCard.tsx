/*
 * Renders one screening question of the editor: its text, its answer type and, for types with a
 * choice, a sortable list of options. It keeps no state of its own. Every change goes through the
 * editor's handlers by the question's id, and the new question comes back as item. Errors are read
 * from the editor too, and scroll their field into sight.
 */
import { useT } from '@/i18n'
import {
  BringIntoSight,
  Card,
  globalStyles,
  Input,
  LineIcon,
  PickerField,
  PopupMenu,
  refusal,
  SortableList,
  Text,
  theme,
  Touchable,
} from '@/ui'
import { AddLink } from '../AddLink'
import type { FormQuestion } from '../form'
import { RenderOptionItem } from './RenderOptionItem'
import type { QuestionsEditor } from './useQuestions'

/**
 * The ids are the values stored as the question's type; the titles are translation keys,
 * translated at render.
 */
const TYPES = [
  { id: 'text', title: 'brv_label_text' },
  { id: 'dropdown', title: 'brv_label_dropdown' },
  { id: 'radio', title: 'brv_label_radio' },
  { id: 'checkbox', title: 'brv_label_checkbox' },
] as const

/**
 * position counts from 1 and serves only for the visible name; handlers and errors go by the
 * item's id, so deleting an earlier question renumbers this one without mixing up its data.
 */
type QuestionCardProps = { item: FormQuestion; position: number; editor: QuestionsEditor }

export function QuestionCard({ item, position, editor }: QuestionCardProps) {
  const t = useT()
  // Options show only for a type other than text, and not while type is still null. Changing the
  // type leaves them in the draft, so going from radio to text and back to radio brings the same
  // options back.
  const { id, question, type, options } = item
  // One flat map for questions and options alike: with question 30 and option 31, a missing text
  // is errors[30].question and a blank option errors[31].option. The two kinds of id must
  // therefore not coincide.
  const { errors } = editor.states
  // The other handlers take the question's id first, while handleValueChange takes the field's
  // name before it.
  const { handleValueChange, ...handlers } = editor.eventHandlers
  const name = `${t('brv_label_question')} ${position}`
  return (
    <Card.CardWrapper>
      <Card.CardItem style={styles.head}>
        <Text size="size7" weight="semibold" color="light" text={name} />
        <Touchable
          accessibilityLabel={`${t('brv_label_delete')} ${name}`}
          onPress={() => handlers.handleDeleteQuestion(id)}
        >
          <LineIcon name="close" size={20} color={theme.colors.palettes.gray4} />
        </Touchable>
      </Card.CardItem>
      <BringIntoSight when={errors[id]?.question}>
        <Input
          {...refusal(errors[id]?.question && t('This field is required'))}
          label={name}
          autoCapitalize="sentences"
          value={question}
          onChangeText={(text) => handleValueChange('question', id, text)}
          containerStyle={styles.field}
        />
      </BringIntoSight>
      <BringIntoSight when={errors[id]?.type}>
        <PopupMenu
          options={TYPES.map((each) => ({ id: each.id, title: t(each.title) }))}
          selectedEvent={type}
          onPressView={(next) => handleValueChange('type', id, next)}
        >
          <PickerField
            label={t('brv_label_answer_type')}
            text={t(TYPES.find((each) => each.id === type)?.title ?? '')}
            error={errors[id]?.type && t('This field is required')}
            style={styles.field}
          />
        </PopupMenu>
      </BringIntoSight>
      {type && type !== 'text' ? (
        <>
          <SortableList
            isInPage
            data={options}
            onDragEnd={(next) => handlers.handleOptionsOrder(id, next)}
            keyExtractor={(option) => String(option.id)}
            renderItem={({ item: option, index, isActive }) => (
              <RenderOptionItem
                option={option}
                index={index}
                isActive={isActive}
                error={errors[option.id]?.option}
                handleOptionChange={(text) => handlers.handleOptionChange(id, option.id, text)}
                handleDeleteOption={() => handlers.handleDeleteOption(id, option.id)}
              />
            )}
          />
          <AddLink text={t('brv_label_add_more_options')} onPress={() => handlers.handleAddMoreOptions(id)} />
        </>
      ) : null}
    </Card.CardWrapper>
  )
}

const styles = {
  head: { ...globalStyles.rowSpaceBetween, paddingHorizontal: 12 },
  field: { borderWidth: 0, borderBottomWidth: 1, borderRadius: 0 },
} as const
