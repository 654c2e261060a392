/*
 * Lets the user choose whose settings are shown, from tabs of those who have their own, or add
 * somebody from the candidates of a tab. The open tab, the tab being added to, the search text and
 * the sort key live here and feed `useTargets`, whose results fill both kinds of list. Choosing
 * closes the sheet and reports the owner. Adding and removing go to `useTargets` first and move
 * the shown page only with `isFollowed`. A second sheet creates talent groups.
 */
import { useState } from 'react'
import { submit } from '@/api/helpers/response'
import { useCreateTalentGroup } from '@/api/talentGroups'
import { useFetchInternalPoolSelected } from '@/api/users'
import { useT } from '@/i18n'
import type { SheetHolder } from '../../sheets/SheetModal'
import { useSheet } from '../../sheets/useSheet'
import { AddTalentsModal } from './AddTalentsModal'
import { CreateGroupModal, type NewGroup } from './group/CreateGroupModal'
import { GroupItem, ServiceItem, TalentsItem } from './rows'
import type { SortKey } from './SortOptions'
import { SubListModal } from './SubListModal'
import { useTargets, type SettingsKind, type Target } from './useTargets'

/** Whose settings a page shows: one of these in a department, or everybody there. */
export type SettingsOwner = Target & { type: 'departments' | 'users' | 'talent-groups' | 'services' }

/**
 * The order is part of the logic: a row's position is its tab's value and picks its entry in
 * `children`. The checks for tab 0 (talents) and for `adding === 1` (groups) rest on it as well,
 * so moving a row means changing those too.
 */
const TABS = [
  {
    type: 'users',
    label: 'Talents',
    addText: 'brv_label_add_setting_for_talent',
    emptyListMessage: 'brv_label_no_settings_found_for_talents',
  },
  {
    type: 'talent-groups',
    label: 'Groups',
    addText: 'brv_label_add_setting_for_group',
    emptyListMessage: 'brv_label_no_settings_found_for_groups',
    showFabButton: true,
  },
  {
    type: 'services',
    label: 'Services',
    addText: 'brv_label_add_setting_for_service',
    emptyListMessage: 'brv_label_no_settings_found_for_services',
  },
] as const

/** Nobody has this id. */
const EVERYBODY = 0

type TargetPickerProps = {
  reference: SheetHolder
  departmentId: number
  kind: SettingsKind
  /** Without one, everybody's settings are shown. */
  selected: SettingsOwner | null
  onSelect: (owner: SettingsOwner) => void
  /** Who is added is shown at once, and everybody again when one is taken off. The candidates can be sorted. */
  isFollowed?: boolean
}

/** Chooses whose settings a department's page shows, among those who have their own and those who could. */
export function TargetPicker({
  reference,
  departmentId,
  kind,
  selected,
  onSelect,
  isFollowed = false,
}: TargetPickerProps) {
  const t = useT()
  const [isOpen, setIsOpen] = useState(false)
  const [tab, setTab] = useState(0)
  // The tab whose candidates are open, or null for none. It needs a null test and no truth test,
  // as 0 is the talents tab.
  const [adding, setAdding] = useState<number | null>(null)
  // Shared by the candidate lists of all tabs. Adding somebody or closing the sheet clears it, so
  // the next list isn't narrowed by an old search.
  const [search, setSearch] = useState('')
  const [sortBy, setSortBy] = useState<SortKey>()
  const group = useSheet()
  const targets = useTargets({ departmentId, kind, isOpen, adding, search, sortBy })
  const { talents, groups, services } = targets.candidates

  // A row made here and not fetched. Its id is what `show` recognises, and it can't be removed.
  const everybody = { id: EVERYBODY, name: t('brv_label_all_talents'), isRemovable: false }

  // Makes an owner of a row by adding the type, which comes from the open tab: id 12 on tab 1
  // becomes a talent group 12. The id of `everybody` gives the department type whichever tab is
  // open.
  const show = ({ id, name }: Target) =>
    onSelect({ id, name, type: id === EVERYBODY ? 'departments' : (TABS[tab]?.type ?? 'users') })
  const select = (target: Target) => {
    reference.current?.close()
    show(target)
  }
  // Files the candidate under the open tab, then leaves the candidates and drops the search. The
  // sheet itself stays open.
  const add = (target: Target) => {
    targets.add(tab, target)
    setAdding(null)
    setSearch('')
    if (isFollowed) show(target)
  }
  // With `isFollowed` the page returns to everybody whichever row was removed, so it can't stay on
  // an owner who was just taken off.
  const remove = (target: Target) => {
    targets.hide(tab, target)
    if (isFollowed) show(everybody)
  }
  // Indexed by tab, in the order of `TABS`. The lists share `add`, which relies on `tab` to know
  // what kind of candidate it was given.
  const children = [
    <SubListModal
      key="talents"
      query={talents}
      setSearchText={setSearch}
      hasSort={isFollowed}
      setSortBy={setSortBy}
      data={targets.offers.talents}
      renderItem={({ item }) => <TalentsItem item={item} onPress={add} />}
    />,
    <SubListModal
      key="groups"
      query={groups}
      setSearchText={setSearch}
      hasSort={false}
      data={targets.offers.groups}
      renderItem={({ item }) => <GroupItem item={item} onPress={add} />}
    />,
    <SubListModal
      key="services"
      query={services}
      setSearchText={setSearch}
      hasSort={false}
      data={targets.offers.services}
      renderItem={({ item }) => <ServiceItem item={item} onPress={add} />}
    />,
  ]
  // The same number may stand for a talent, a group and a service.
  const isInTab = selected?.type === TABS[tab]?.type

  // The row for everybody heads the talents tab alone. A selection is marked only in its own tab:
  // with service 5 selected, talent 5 stays unmarked. With no selection, or a department,
  // `everybody` is the marked item.
  return (
    <AddTalentsModal
      reference={reference}
      headerTitle={t('brv_label_settings_for')}
      tabs={TABS.map(({ label, addText, emptyListMessage, ...look }, value) => ({
        ...look,
        value,
        label: t(label),
        addText: t(addText),
        emptyListMessage: t(emptyListMessage),
        child: children[value],
      }))}
      activeTab={tab}
      setActiveTab={setTab}
      activeChid={adding}
      setActiveChild={setAdding}
      query={targets.queryOf(tab)}
      data={tab === 0 ? [everybody, ...targets.targetsOf(tab)] : targets.targetsOf(tab)}
      selectedItem={isInTab ? selected : !selected || selected.type === 'departments' ? everybody : null}
      handleItemSelect={select}
      handleItemRemove={remove}
      handleAddPress={setAdding}
      onFabPress={() => group.open()}
      onOpen={() => setIsOpen(true)}
      onClose={() => {
        setIsOpen(false)
        setSearch('')
      }}
    >
      <NewGroupSheet reference={group.reference} departmentId={departmentId} isNeeded={adding === 1} />
    </AddTalentsModal>
  )
}

type NewGroupSheetProps = { reference: SheetHolder; departmentId: number; isNeeded: boolean }

/**
 * Fetches the department's talents as possible members, but only once candidates for the groups
 * tab are open.
 */
function NewGroupSheet({ reference, departmentId: department_id, isNeeded }: NewGroupSheetProps) {
  const creation = useCreateTalentGroup()
  const talents = useFetchInternalPoolSelected(
    { filter: { department_id }, queryParams: { showAll: true } },
    { enabled: isNeeded },
  )
  // The form knows nothing of departments, so the id is added here. `close` is handed on as the
  // success callback and not called directly, which keeps the sheet open while the request runs.
  const create = (group: NewGroup, close: () => void) =>
    submit(creation, { ...group, department_id }, { onSuccess: close })
  return <CreateGroupModal reference={reference} data={talents.data?.list} query={talents} handleCreateGroup={create} />
}
