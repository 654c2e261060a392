// Selects, tags, tabs and pick lists in their states, for the development page.
import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { View } from 'react-native'
import { BookingStatus } from '../controls/BookingStatus'
import { Button } from '../controls/Button'
import { ButtonGroup } from '../controls/ButtonGroup'
import { CardWrapper } from '../controls/Card'
import { Checkbox } from '../controls/Checkbox'
import { DraggableItem } from '../controls/DraggableItem'
import { MenuTabs } from '../controls/MenuTabs'
import { Select } from '../controls/Select'
import { StatusBadge } from '../controls/StatusBadge'
import { TabBar } from '../controls/TabBar'
import { TabOptions } from '../controls/TabOptions'
import { Text } from '../controls/Text'
import { submit } from '@/api/helpers/response'
import { booking } from '@/api/validators'
import { AutoSelect } from '../inputs/AutoSelect'
import { SuggestionsInput } from '../inputs/SuggestionsInput'
import { SuggestionsMultiInput } from '../inputs/SuggestionsMultiInput'
import { TagsInput } from '../inputs/TagsInput'
import { AllSuppliersSheet } from '../lists/AllSuppliersSheet'
import { searchIn } from '../lists/search'
import { SortableList } from '../lists/SortableList'
import { TalentsListItem } from '../lists/TalentsListItem'
import { TalentsListModal } from '../lists/TalentsListModal'
import { AddTalentsModal, CreateGroupModal, SubListModal, type NewGroup } from '../lists/targets'
import { GroupItem, ServiceItem, TalentsItem } from '../lists/targets/rows'
import { PopupMenu } from '../overlay/PopupMenu'
import { Dropdown } from '../selects/Dropdown'
import { IntervalSelect } from '../selects/IntervalSelect'
import { Picker } from '../selects/Picker'
import { SearchablePicker } from '../selects/SearchablePicker'
import { useSheet } from '../sheets/useSheet'
import { Group } from './Group'

/**
 * Shows tabs, status pills, selects, searchable pickers, tag inputs, a sortable list and the
 * larger pick lists, each group with its own state. Sample people are generated once when the
 * module loads and shared: a thousand talents feed the pickers, and richer records made from them
 * feed the pick lists. Controls in a group often edit the same value, so they can be compared side
 * by side. The last group combines several sheets and simulates a request whose first attempt
 * fails.
 */
export function KitSelects() {
  return (
    <View style={{ padding: 16, gap: 28 }}>
      <Tabs />
      <Pills />
      <SimpleSelects />
      <Searchable />
      <Tags />
      <Reordering />
      <PickLists />
    </View>
  )
}

/**
 * The position becomes the value: Day is 0, Week 1, Month 2 and Year 3.
 */
const PERIODS = ['Day', 'Week', 'Month', 'Year'].map((label, value) => ({ label, value }))
const MONTHS = ['Two weeks', 'Month', 'Quarter']
const WAITING = [
  { key: 'notifications', title: 'Notifications', count: 12, isBusy: true },
  { key: 'requests', title: 'Requests', count: 3 },
]
/**
 * Titles double as keys, so the selected page is stored as its full title.
 */
const PROFILE = ['Completed jobs', 'Notes', 'Documents (3)', 'Unavailability', 'Leaves'].map((title) => ({
  key: title,
  title,
}))

function Tabs() {
  // Month at first. The second row of tabs shares this value but offers only Day and Week, so it
  // starts with no matching option, and picking Week there also moves the first row.
  const [period, setPeriod] = useState(2)
  const [tab, setTab] = useState('Month')
  const [waiting, setWaiting] = useState('requests')
  // Starts on the last of the five tabs, so the bar has to show a selection at its far end.
  const [page, setPage] = useState('Leaves')
  const [view, setView] = useState(0)
  return (
    <Group title="Tabs">
      <TabOptions options={PERIODS} selectedItem={period} setSelectedItem={setPeriod} />
      <TabOptions options={PERIODS.slice(0, 2)} selectedItem={period} setSelectedItem={setPeriod} />
      <TabOptions options={PERIODS.slice(0, 3)} selectedItem={0} disabled />
      <MenuTabs tabs={MONTHS} activeTab={tab} setActiveTab={setTab} />
      <TabBar tabs={WAITING} selected={waiting} onSelect={setWaiting} />
      <TabBar tabs={PROFILE} selected={page} onSelect={setPage} minTabWidth={80} />
      <ButtonGroup items={['List', 'Calendar', 'Map']} value={view} onPress={setView} />
    </Group>
  )
}

const NAMES = ['pending', 'assigned', 'inprogress', 'done', 'cancelled', 'expired', 'started']

/**
 * Covers the numeric statuses 0 to 12, one given by name and one with none at all, then the
 * booking statuses, which are looked up by name.
 */
const Pills = () => (
  <Group title="Status pills">
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', rowGap: 8 }}>
      {Array.from({ length: 13 }, (_, status) => (
        <StatusBadge key={status} status={status} />
      ))}
      <StatusBadge status="approved" />
      <StatusBadge />
    </View>
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', rowGap: 8 }}>
      {NAMES.map((status) => (
        <BookingStatus key={status} status={status} />
      ))}
    </View>
  </Group>
)

const GENDERS = [
  { label: 'Female', value: 'f' },
  { label: 'Male', value: 'm' },
  { label: 'Other', value: 'o' },
]
/**
 * Has 61 entries because both 0 and 60 are included.
 */
const MINUTES = Array.from({ length: 61 }, (_, value) => ({ label: String(value), value }))

function SimpleSelects() {
  // Null until something is chosen. Both live dropdowns, the picker and the popup menu edit it, so
  // a choice in any of them also clears the error under the second dropdown.
  const [gender, setGender] = useState<string | null>(null)
  // Zero is a real choice here, so null, and not zero, means that nothing is picked.
  const [minutes, setMinutes] = useState<number | null>(45)
  // The popup menu expects id and title, so each gender's value becomes the id. That lets the
  // pressed id go straight into the state without a lookup.
  return (
    <Group title="Simple selects">
      <Dropdown label="Gender" options={GENDERS} selected={gender} onValueChange={setGender} />
      <Dropdown options={GENDERS} selected={gender} onValueChange={setGender} error={gender ? '' : 'Choose one.'} />
      <Dropdown label="Gender" options={GENDERS} selected="m" disabled />
      <Picker label="Gender" options={GENDERS} selected={gender} handleSelect={setGender} />
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}>
        <Text size="size6" color="default" text="Remind the talent" />
        <IntervalSelect
          accessibilityLabel="Minutes"
          options={MINUTES}
          value={minutes}
          onValueChange={setMinutes}
          placeholder="0"
        />
        <Text size="size6" color="default" text="minutes before" />
        <IntervalSelect options={MINUTES} value={5} disabled />
      </View>
      <PopupMenu options={GENDERS.map(({ label, value }) => ({ id: value, title: label }))} onPressView={setGender}>
        <Select label="Gender" value={gender ?? 'None'} showArrow />
      </PopupMenu>
    </Group>
  )
}

const FIRST = ['Anna', 'Bo', 'Cecilia', 'David', 'Elin', 'Fredrik', 'Greta', 'Hugo', 'Ingrid', 'Johan']
/**
 * Needs ten entries, like the first names: the talents are built with modulo 10, and a shorter
 * list would put "undefined" into some labels.
 */
const LAST = ['Ek', 'Lund', 'Berg', 'Åkesson', 'Öberg', 'Nyström', 'Dahl', 'Holm', 'Sjöberg', 'Wallin']

/**
 * Ids run from 1 to 1000. The ones digit of the index picks the first name, the tens digit the
 * last name, and the hundreds digit is appended: index 123 gives id 124 and "David Berg 1". Below
 * 100 the number would be 0 and is left out, with trim removing the space before it, so index 0 is
 * just "Anna Ek". Every label is different.
 */
export const TALENTS = Array.from({ length: 1000 }, (_, index) => ({
  id: index + 1,
  label: `${FIRST[index % 10]} ${LAST[Math.floor(index / 10) % 10]} ${Math.floor(index / 100) || ''}`.trim(),
  avatar_url: null,
}))

/**
 * The second section numbers its items from 11 so that ids do not repeat across sections. The
 * first one can therefore grow to ten items before they would collide.
 */
const SERVICES = [
  { key: 'care', title: 'Care', data: ['Nurse', 'Night nurse', 'Assistant'].map((name, id) => ({ id: id + 1, name })) },
  { key: 'food', title: 'Food', data: ['Chef', 'Waiter'].map((name, id) => ({ id: id + 11, name })) },
]

function Searchable() {
  // Holds an id. The error test treats any id as chosen, which works because ids start at 1; an id
  // of 0 would count as no choice.
  const [one, setOne] = useState<number | null>(null)
  // Starts with ids 3 and 4, "Cecilia Ek" and "David Ek", so the count of further selections has
  // something to show.
  const [many, setMany] = useState<number[]>([3, 4])
  // Keeps the service's name, not its id, and passes it both as the selection and as the label to
  // display.
  const [service, setService] = useState('')
  // Removes the id if present and appends it otherwise, always in a new array so that React sees
  // the change. From [3, 4], toggling 3 gives [4], and toggling it again gives [4, 3].
  const toggle = (id: number) => setMany(many.includes(id) ? many.filter((other) => other !== id) : [...many, id])
  return (
    <Group title="Searchable pickers">
      <SearchablePicker
        label="Talent"
        headerTitle="brv_label_talents"
        options={TALENTS}
        selected={one}
        onValueChange={(_, { id }) => setOne(id)}
        closeOnSelection
        showSelectedIcon
        showUnSelectedIcon={false}
        listItemStyle={{ justifyContent: 'flex-start' }}
        error={one ? '' : 'Please choose a talent.'}
      />
      <SearchablePicker
        label="Talents"
        headerTitle="brv_label_talents"
        options={TALENTS}
        multiselect
        selected={many}
        onValueChange={(_, { id }) => toggle(id)}
        showOthersCount
        showSelectedIcon
        checkedIconName="check-box"
        checkmarkColor="#007AFF"
        showAvatar
        avatarProperty="avatar_url"
        listItemStyle={{ justifyContent: 'flex-start' }}
        renderItemSeperator
      />
      <SearchablePicker
        label="Service"
        listType="SectionList"
        labelProperty="name"
        options={SERVICES}
        selected={service}
        selectedItemLabel={service}
        onValueChange={(_, { name }) => setService(name)}
        closeOnSelection
      />
      <SearchablePicker label="Department" options={TALENTS} selected={1} disabled />
    </Group>
  )
}

const PROJECTS = ['Summer', 'Night shifts', 'Kitchen', 'Reception', 'C++ course']
/**
 * Returns its argument: the sample items are plain strings, while these controls ask for a
 * function that gets the label or key out of an item.
 */
const textOf = (text: string) => text

function Tags() {
  const [projects, setProjects] = useState(['Summer'])
  const [typed, setTyped] = useState('')
  // Edited by both the skills field and the Reference input, so a tag added in one appears in the
  // other.
  const [skills, setSkills] = useState<string[]>([])
  // The addresses are replaced as a whole by what the bottom button hands over. An empty list
  // brings up the error.
  const [people, setPeople] = useState(['anna@example.se', 'bo@example.se', 'cecilia@example.se'])
  // Lets a comma finish a tag. "Garden," adds "Garden" to the projects and empties the field,
  // while text without a comma at its end is only stored as typed.
  const type = (text: string) => {
    if (!text.endsWith(',')) return setTyped(text)
    setTyped('')
    // Cuts off just the last character, the comma, so spaces around the name are kept.
    setProjects([...projects, text.slice(0, -1)])
  }
  return (
    <Group title="Tags">
      <TagsInput
        label="Projects"
        placeholder="Type a project"
        tagsData={projects}
        value={typed}
        onChangeText={type}
        isMultiple
        suggestionsData={PROJECTS}
        onChangeTags={(tags) => {
          // Clears the half-typed text when the control reports a new set of tags, or it would
          // stay in the field beside the finished tag.
          setTyped('')
          setProjects(tags)
        }}
        onTagPress={(tag) => setProjects(projects.filter((other) => other !== tag))}
        error={projects.length ? '' : 'Name a project.'}
      />
      <AutoSelect
        tags={skills}
        onChangeTags={(tags = []) => setSkills(tags)}
        labelExtractor={textOf}
        suggestions={PROJECTS}
        isMultiple
        allowCustomTags
        parseChars={[',']}
        placeholder="Skills"
      />
      <SuggestionsInput
        label="Reference"
        tags={skills}
        onChangeTags={setSkills}
        labelExtractor={textOf}
        suggestions={PROJECTS}
        isMultiple
      />
      <CardWrapper>
        <SuggestionsMultiInput
          label="Emails"
          headerTitle="brv_label_additional_emails"
          sheetInputLabel="Emails"
          data={people}
          labelExtractor={textOf}
          suggestions={['david@example.se', 'elin@example.se']}
          type="email"
          name="email"
          isRequired
          validationHook={booking.booking_email}
          showBottomButton
          onBottomButtonPress={setPeople}
          error={people.length ? '' : 'Name a recipient.'}
        />
      </CardWrapper>
    </Group>
  )
}

function Reordering() {
  // The order is the state itself, and a finished drag replaces the array. The names are also the
  // keys, so they must be unique for rows to keep their identity while moving.
  const [pools, setPools] = useState(['Internal pool', 'External pool', 'Marketplace', 'Recipients', 'Other'])
  // Starts as the same list, so every box is ticked. It is matched by name and not by position, so
  // dragging rows does not disturb the ticks.
  const [ticked, setTicked] = useState(pools)
  const toggle = (name: string) =>
    setTicked(ticked.includes(name) ? ticked.filter((other) => other !== name) : [...ticked, name])
  return (
    <Group title="Reordering">
      <CardWrapper>
        <SortableList
          isInPage
          data={pools}
          onDragEnd={setPools}
          keyExtractor={textOf}
          renderItem={({ item, isActive }) => (
            <DraggableItem
              isActive={isActive}
              renderContent={<Checkbox label={item} value={ticked.includes(item)} onValueChange={() => toggle(item)} />}
            />
          )}
        />
      </CardWrapper>
    </Group>
  )
}

/**
 * Derives the remaining fields from the id so that neighbours differ. Ratings run from 0 to 4, and
 * odd ids get the service with id 2, "Chef", even ones id 1, "Nurse". Id 7 thus has rating 2 and
 * is a chef.
 */
const PEOPLE = TALENTS.map(({ id, label }) => ({
  id,
  name: label,
  job: 'Nurse',
  rating: id % 5,
  talent_rating: id % 5,
  services: [{ id: 1 + (id % 2), name: id % 2 ? 'Chef' : 'Nurse' }],
}))
const SUPPLIERS = ['Care & Co', 'Staff Nord', 'Vikarien', 'Bemanna'].map((name, index) => ({ id: index + 1, name }))

function PickLists() {
  return (
    <Group title="Pick lists">
      <TalentsListItem item={{ id: 1, name: 'Anna Ek', rating: 4.5 }} source={1} />
      <TalentsToTick />
      <Suppliers />
      <Targets />
    </Group>
  )
}

/** They are here already. */
const FOUND = { data: PEOPLE, isFetching: false, error: null, refetch: async () => ({ error: null }) }

function TalentsToTick() {
  const [isOpen, setIsOpen] = useState(false)
  // Holds whole records but removes them by id, so a record that is a different object with the
  // same id is still unticked. The first person is ticked from the start.
  const [checked, setChecked] = useState(PEOPLE.slice(0, 1))
  return (
    <>
      <Button newDesignStytem type="outline" title="Talents list" onPress={() => setIsOpen(true)} />
      <TalentsListModal
        show={isOpen}
        onClose={() => setIsOpen(false)}
        onSave={() => setIsOpen(false)}
        talentsData={{ list: PEOPLE }}
        query={FOUND}
        checkedTalents={checked}
        onToggleTalents={(isChecked, talent) =>
          setChecked(isChecked ? [...checked, talent] : checked.filter(({ id }) => id !== talent.id))
        }
      />
    </>
  )
}

/**
 * The search text lives here and not in the sheet: it filters the suppliers before they are passed
 * on, and the same text is shown in the sheet's search field.
 */
function Suppliers() {
  const sheet = useSheet()
  const [search, setSearch] = useState('')
  // A record keyed by supplier id. The button lists its values, so at first it reads "Suppliers:
  // 2", and "Suppliers: none" once the record is empty. It changes when the sheet's bottom button
  // hands over a new record.
  const [chosen, setChosen] = useState<Readonly<Record<string, string | number>>>({ 2: 2 })
  return (
    <>
      <Button
        newDesignStytem
        type="outline"
        title={`Suppliers: ${Object.values(chosen).join(', ') || 'none'}`}
        onPress={() => sheet.open()}
      />
      <AllSuppliersSheet
        reference={sheet.reference}
        data={searchIn(SUPPLIERS, search, ({ name }) => name)}
        selected={chosen}
        searchProps={{ inputProps: { value: search, onChangeText: setSearch } }}
        onBottomButtonPress={setChosen}
      />
    </>
  )
}

/**
 * Lives outside the components, so it survives closing and reopening the page. The refusal happens
 * once per load of the module.
 */
let tries = 0
/**
 * Stands in for a request: it waits 0.8 seconds, rejects on the first call and returns the group
 * unchanged on later ones. This makes both the error path and a retry visible.
 */
const refuseFirst = async (group: NewGroup) => {
  await new Promise((resolve) => setTimeout(resolve, 800))
  // Must be raised before the test, otherwise the first call would see 0 and pass.
  tries += 1
  if (tries === 1) throw new Error('The first one is refused.')
  return group
}

type Target = { id: number; name: string; isRemovable?: boolean }

/**
 * The position in this array is the tab number. The chosen lists and the pickers further down
 * follow the same order: talents, groups, services.
 */
const TARGETS = [
  { label: 'Talents', addText: 'Add settings for talent(s)', emptyListMessage: 'No talents yet' },
  { label: 'Groups', addText: 'Add settings for group(s)', emptyListMessage: 'No groups yet', showFabButton: true },
  { label: 'Services', addText: 'Add settings for service(s)', emptyListMessage: 'No services yet' },
]

/**
 * Keeps one list of targets per tab. Adding opens a picker for the tab, and picking an entry puts
 * it in that tab's list and closes the picker. A new group goes the same way once its request
 * succeeds.
 */
function Targets() {
  const sheet = useSheet()
  const group = useSheet()
  const [tab, setTab] = useState(0)
  // The tab whose picker is open, or null for none. Zero is a valid tab, so it must not be treated
  // as closed.
  const [adding, setAdding] = useState<number | null>(null)
  const [search, setSearch] = useState('')
  // One list per tab, by index. "All talents" uses id 0, which cannot clash with the sample
  // people, whose ids start at 1, and is marked as not removable.
  const [chosen, setChosen] = useState<Target[][]>([[{ id: 0, name: 'All talents', isRemovable: false }], [], []])
  const [current, setCurrent] = useState<Target>()
  const creating = useMutation({ mutationFn: refuseFirst })

  // Replaces the active tab's list and passes the others through untouched. Adding and removing
  // both go through here.
  const change = (targets: Target[]) => setChosen(chosen.map((others, index) => (index === tab ? targets : others)))
  // Appends to the active tab and then closes the picker by setting it to null. It does not look
  // for duplicates, so the same entry can be added twice.
  const add = (target: Target) => {
    change([...(chosen[tab] ?? []), target])
    setAdding(null)
  }
  // Runs the mutation and acts only on success, so after the refused first attempt no group is
  // added and the sheet is not closed from here.
  const create = (created: NewGroup, close: () => void) =>
    submit(creating, created, {
      onSuccess({ name }) {
        // The sample request returns no id, so the current time in milliseconds serves as one. It
        // is far above the sample ids of 1 to 1000.
        add({ id: Date.now(), name })
        close()
      },
    })
  // All three pickers share these props and so list the same people, filtered by the one search
  // text. They differ in how a row is drawn.
  const list = { query: FOUND, data: searchIn(PEOPLE, search, ({ name }) => name), setSearchText: setSearch }
  // Matched to the tabs by position, so the order here must follow the order of the tab
  // definitions.
  const children = [
    <SubListModal key={0} {...list} renderItem={({ item }) => <TalentsItem item={item} onPress={add} />} />,
    <SubListModal
      key={1}
      {...list}
      hasSort={false}
      renderItem={({ item }) => <GroupItem item={item} onPress={add} />}
    />,
    <SubListModal key={2} {...list} renderItem={({ item }) => <ServiceItem item={item} onPress={add} />} />,
  ]

  // Closing the sheet clears the search, so the pickers start unfiltered next time, while the
  // active tab and the chosen targets are kept. The group sheet is nested inside this one and is
  // opened by the floating button, which only the Groups tab asks for.
  return (
    <>
      <Button newDesignStytem type="outline" title="Settings for ..." onPress={() => sheet.open()} />
      <AddTalentsModal
        reference={sheet.reference}
        headerTitle="Settings for"
        tabs={TARGETS.map((target, value) => ({ ...target, value, child: children[value] }))}
        activeTab={tab}
        setActiveTab={setTab}
        activeChid={adding}
        setActiveChild={setAdding}
        data={chosen[tab]}
        selectedItem={current}
        handleItemSelect={setCurrent}
        handleItemRemove={({ id }) => change((chosen[tab] ?? []).filter((target) => target.id !== id))}
        handleAddPress={setAdding}
        onFabPress={() => group.open()}
        onClose={() => setSearch('')}
      >
        <CreateGroupModal reference={group.reference} data={PEOPLE} handleCreateGroup={create} />
      </AddTalentsModal>
    </>
  )
}
