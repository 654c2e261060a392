// Opens every kind of layer, for the development page that shows the kit.
import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { ask, showToast, tell } from '@/platform/messages'
import { Button } from '../controls/Button'
import { Text } from '../controls/Text'
import { Input } from '../inputs/Input'
import { PopupMenu } from '../overlay/PopupMenu'
import { PromptDialog } from '../overlay/PromptDialog'
import { ScreenOptions } from '../sheets/ScreenOptions'
import { IOSStyleModal } from '../sheets/IOSStyleModal'
import { SheetContent } from '../sheets/SheetContent'
import { SheetModal, type SheetHolder } from '../sheets/SheetModal'
import { useSheet } from '../sheets/useSheet'

/**
 * Puts buttons on the page that open sheets, a modal, menus, questions, a prompt and toasts. The
 * menus and questions are used again inside a sheet, and the menus once more in a sheet above
 * that, so layers can be tried on top of each other. Each use has its own open state. Answers and
 * choices are reported by toasts, and nothing is stored.
 */
const SORTS = [
  { id: 'name', title: 'By name', state: 'on' as const },
  { id: 'rating', title: 'By rating' },
  { id: 'remove', title: 'Remove all', attributes: { destructive: true } },
]

export function KitOverlay() {
  return (
    <View style={{ gap: 8, padding: 16 }}>
      <Sheets />
      <Menus />
      <Questions />
      <Toasts />
    </View>
  )
}

/**
 * The handler is optional because the popup menu wraps one of these buttons and gives it none.
 */
const Action = ({ title, onPress }: { title: string; onPress?: () => unknown }) => (
  <Button newDesignStytem type="outline" title={title} onPress={onPress} />
)

/**
 * Shows two ways of opening: the sheet is told to open through its holder, while the stacked modal
 * follows a boolean that its callbacks must set back.
 */
function Sheets() {
  const sheet = useSheet()
  const [isStackedOpen, setIsStackedOpen] = useState(false)
  return (
    <>
      <Action title="Sheet" onPress={() => sheet.open()} />
      <Action title="Stacked modal" onPress={() => setIsStackedOpen(true)} />
      <GroupSheet reference={sheet.reference} />
      <IOSStyleModal
        show={isStackedOpen}
        onClose={() => setIsStackedOpen(false)}
        title="Leave types"
        rightHeader="Save"
        onPressRightHeader={() => setIsStackedOpen(false)}
      >
        <Text size="size5" color="default" style={{ padding: 16 }}>
          Holiday
        </Text>
      </IOSStyleModal>
    </>
  )
}

/**
 * The form is passed as a render function and keeps its state in its own component. The sheet asks
 * for validation on its bottom button, and the form supplies the check through SheetContent.
 */
function GroupSheet({ reference }: { reference: SheetHolder }) {
  return (
    <SheetModal
      reference={reference}
      headerTitle="New group"
      scrollable
      showBottomButton
      validateOnBottomPress
      confirmOnBottomPress
      render={() => <GroupForm />}
    />
  )
}

function GroupForm() {
  // Shared by the form and the inner sheet, so a name typed in either one satisfies the check of
  // both.
  const [name, setName] = useState('')
  const inner = useSheet()
  // Returns true to let the sheet go on and false, after a toast, to hold it. Any non-empty name
  // passes, even a single space, since the text is not trimmed.
  const refuse = () => {
    if (name) return true
    showToast({ type: 'error', text1: 'Enter a name first', text2: 'The sheet stays open until it has one.' })
    return false
  }
  // The twelve member lines make the content long enough to scroll. The inner sheet checks before
  // closing as well, using the same function, so it too asks for a name.
  return (
    <SheetContent validator={refuse} onHeaderRightPress={() => setName('')}>
      <View style={{ gap: 12 }}>
        <Input label="Name" value={name} onChangeText={setName} />
        <Action title="Another sheet" onPress={() => inner.open()} />
        <Menus />
        <Questions />
        {Array.from({ length: 12 }, (_, index) => (
          <Text key={index} size="size5" color="default">
            Member {index + 1}
          </Text>
        ))}
      </View>
      <SheetModal
        reference={inner.reference}
        headerTitle="Name needed"
        headerRightIcon={<></>}
        sheetHeight="40%"
        validateBeforeClose
        validator={refuse}
      >
        <Input label="Name" value={name} onChangeText={setName} autoFocus />
        <Menus />
      </SheetModal>
    </SheetContent>
  )
}

/**
 * A popup menu anchored to its button beside a list of options driven by a boolean. Both options
 * only close the list.
 */
function Menus() {
  const [isOpen, setIsOpen] = useState(false)
  const close = () => setIsOpen(false)
  return (
    <>
      <PopupMenu options={SORTS} onPressView={(id) => showToast({ type: 'success', text1: `Chosen: ${id}` })}>
        <Action title="Menu" />
      </PopupMenu>
      <Action title="Options" onPress={() => setIsOpen(true)} />
      <ScreenOptions
        show={isOpen}
        onClose={close}
        options={[
          { id: 'edit', title: 'Edit', onPress: close },
          { id: 'delete', title: 'Delete', onPress: close, styles: { color: '#D85758' } },
        ]}
      />
    </>
  )
}

function Questions() {
  // Waits for the answer and reports it. Despite the wording of the question, nothing is removed.
  const remove = async () => {
    const answer = await ask({
      title: 'Remove this talent?',
      message: 'The talent loses access to all shifts of the department.',
      buttons: [
        { text: 'Cancel', value: 'cancel', style: 'cancel' },
        { text: 'Remove', value: 'remove', style: 'destructive' },
      ],
    })
    // Prints the value of the pressed button, not its text: pressing "Remove" gives "Answer:
    // remove".
    showToast({ type: 'tomatoToast', text1: `Answer: ${answer}`, position: 'bottom' })
  }
  return (
    <>
      <Action title="Question" onPress={remove} />
      <Action title="Notice" onPress={() => tell('The export is ready', 'You find it among your downloads.')} />
      <Prompt />
    </>
  )
}

function Prompt() {
  const [isOpen, setIsOpen] = useState(false)
  const [name, setName] = useState('')
  // A string although it stands for a number, because the field hands back text; the numeric input
  // mode only affects the keyboard.
  const [amount, setAmount] = useState('0')
  // Closes the dialog, then reports both values. Neither saving nor cancelling resets the fields,
  // so the dialog opens again with what was typed last.
  const save = () => {
    setIsOpen(false)
    showToast({ type: 'success', text1: `Saved: ${name}, ${amount}` })
  }
  return (
    <>
      <Action title="Prompt" onPress={() => setIsOpen(true)} />
      <PromptDialog
        isOpen={isOpen}
        title="Add item"
        message="Please input item name and amount"
        fields={[
          { label: 'Name', value: name, onChangeText: setName },
          { label: 'Amount', value: amount, onChangeText: setAmount, inputMode: 'numeric', selectTextOnFocus: true },
        ]}
        onCancel={() => setIsOpen(false)}
        onSave={save}
      />
    </>
  )
}

/**
 * One button for each toast type used here. The error text repeats a sentence of 32 characters
 * nine times, 288 in all, to show how a long message is laid out. The warning passes its reasons
 * through props, apart from the text.
 */
function Toasts() {
  return (
    <ScrollView horizontal contentContainerStyle={{ gap: 8 }}>
      <Action title="Success" onPress={() => showToast({ type: 'success', text1: 'Check-in successful!' })} />
      <Action
        title="Error"
        onPress={() =>
          showToast({ type: 'error', text1: 'Not saved', text2: 'The shift overlaps another one. '.repeat(9) })
        }
      />
      <Action title="Pill" onPress={() => showToast({ type: 'tomatoToast', text1: 'Copied', position: 'bottom' })} />
      <Action
        title="Warning"
        onPress={() =>
          showToast({ type: 'warningBox', text1: 'Not possible', props: { reasons: ['Too late', 'Full'] } })
        }
      />
    </ScrollView>
  )
}
