// All kinds of fields in one form, where they have to line up with each other.
import { useState } from 'react'
import { View } from 'react-native'
import { format, now } from '@/api/helpers/time'
import { addressOf } from '@/api/places'
import { DateMenu } from '../calendars/DateMenu'
import { DatePicker } from '../calendars/DatePicker'
import { BarButton } from '../controls/BarButton'
import { Button } from '../controls/Button'
import { Footer } from '../controls/Footer'
import { Page } from '../controls/Page'
import { Text } from '../controls/Text'
import { AddressInput } from '../inputs/AddressInput'
import { FloatingTextInput } from '../inputs/FloatingTextInput'
import { Input } from '../inputs/Input'
import { TagsInput } from '../inputs/TagsInput'
import { Dropdown } from '../selects/Dropdown'
import { Picker } from '../selects/Picker'
import { SearchablePicker } from '../selects/SearchablePicker'
import { SheetModal } from '../sheets/SheetModal'
import { useSheet } from '../sheets/useSheet'
import { Group } from './Group'

/**
 * Renders one set of fields three times, filled, empty and refused, so that their heights and
 * error lines can be compared, then a small scrolling page with a footer and a sheet. Each copy of
 * the fields has its own state, set up from its props on mount. Inside a copy, one text, one place
 * and one date are shared by the controls, so a change in one is seen in the others that show the
 * same value.
 */
const PLACES = [{ value: 'elm', label: 'Elm Ward' }]

export const KitForm = () => (
  <View style={{ padding: 16, gap: 28 }}>
    <Group title="Filled in">
      <Fields isFilled />
    </Group>
    <Group title="Empty">
      <Fields />
    </Group>
    <Group title="Refused">
      <Fields error="Please fill this in." />
    </Group>
    <Group title="On a page">
      <View style={{ height: 400 }}>
        <Wards />
      </View>
    </Group>
  </View>
)

/**
 * The finished titles, such as "Elm Ward", serve as button text, React key and sheet item, so they
 * must be unique.
 */
const WARDS = ['Elm', 'Oak', 'Ash', 'Fir', 'Yew', 'Larch'].map((tree) => `${tree} Ward`)

/** A page that scrolls to its wrong field, a footer, and a sheet that holds what it was opened for. */
function Wards() {
  // Carries the title of the pressed button, so a single sheet serves all six wards.
  const ward = useSheet<string>()
  const [name, setName] = useState('')
  // Set only by "Add ward": a message when the name is empty, null otherwise. Typing or clearing
  // leaves it as it is until the next press.
  const [error, setError] = useState<string | null>(null)
  return (
    <Page
      contentContainerStyle={{ gap: 12 }}
      footer={
        <Footer>
          <BarButton title="Clear" onPress={() => setName('')} />
          <BarButton isFilled title="Add ward" onPress={() => setError(name ? null : 'A ward needs a name.')} />
        </Footer>
      }
    >
      <Input label="Name of the ward" value={name} onChangeText={setName} error={error} />
      {WARDS.map((title) => (
        <Button key={title} newDesignStytem type="outline" title={title} onPress={() => ward.open(title)} />
      ))}
      <SheetModal reference={ward.reference} headerTitle={ward.item} headerRightIcon={<></>} sheetHeight="40%">
        <Text size="size5" color="default" text={`All about ${ward.item}`} />
      </SheetModal>
    </Page>
  )
}

/**
 * Both are optional; with neither given, the fields start empty and without an error.
 */
type State = { isFilled?: boolean; error?: string }

/**
 * The props seed the state on the first render only, while the error is read on every render.
 */
function Fields({ isFilled = false, error }: State) {
  const [text, setText] = useState(isFilled ? 'Elm Ward' : '')
  // Holds the value of an option, not its label: "elm" finds "Elm Ward" in the list.
  const [place, setPlace] = useState<string | null>(isFilled ? 'elm' : null)
  // Serves as the picked date and as both ends of the date menu's range. Undefined stands for no
  // date yet.
  const [date, setDate] = useState(isFilled ? now() : undefined)
  // Also feeds the tags, where non-empty text counts as one tag; pressing that tag empties the
  // text fields too.
  const typed = { value: text, onChangeText: setText, error }
  // Gives the three selects the same options and selection, so a pick in one appears in all of
  // them.
  const chosen = { options: PLACES, selected: place, onValueChange: setPlace, error }
  return (
    <>
      <Input label="Input" {...typed} />
      <FloatingTextInput label="Floating text" {...typed} wrapperStyle={{ marginBottom: 0 }} />
      <Address isFilled={isFilled} error={error} />
      <SearchablePicker label="Searchable picker" {...chosen} />
      <Dropdown label="Dropdown" {...chosen} />
      <Picker label="Picker" {...chosen} handleSelect={setPlace} />
      <TagsInput label="Tags" tagsData={text ? [text] : []} onTagPress={() => setText('')} error={error} />
      <DatePicker onChange={setDate} date={date} mode="date" error={error}>
        <Input label="Date" showTextInput={false} text1={format(date, 'YYYY-MM-DD')} />
      </DatePicker>
      <DateMenu startDate={date} setStartDate={setDate} endDate={date} errors={{ from: error, to: error }} />
    </>
  )
}

/** A picked place fills the other fields too. */
function Address({ isFilled, error }: State) {
  // Kept as one object so that a picked place replaces address, town and postcode in a single
  // update. Typing replaces only the address and carries the other two over.
  const [{ address, town, postcode }, setPlace] = useState({
    address: isFilled ? 'Storgatan 1' : '',
    town: '',
    postcode: '',
  })
  return (
    <>
      <AddressInput
        label="Address"
        placeholder="Search address"
        value={address}
        onChangeText={(text) => setPlace({ address: text, town, postcode })}
        onPick={(_, place) => setPlace(addressOf(place))}
        error={error}
      />
      <Input label="Postcode" value={postcode} />
      <Input label="Town" value={town} />
    </>
  )
}
