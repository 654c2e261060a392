/*
 * Shows talents in a sheet from the bottom, with a title bar, a search field and a list that loads
 * by pages. The parent owns the visibility, the ticked talents and the query; only the search text
 * lives here. A tick goes up through `onToggleTalents` and comes back down in `checkedTalents`,
 * which redraws the rows.
 */
import type { ListRenderItem } from '@shopify/flash-list'
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Text } from '../controls/Text'
import { Touchable } from '../controls/Touchable'
import { Search } from '../inputs/Search'
import { BottomModal } from '../sheets/BottomModal'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { QueryList, type ListQuery } from './QueryList'
import { searchIn } from './search'
import { TalentsListItem, type ListedTalent } from './TalentsListItem'

type TalentsListModalProps<Talent extends ListedTalent> = {
  show?: boolean
  /** The user asks to close it; the parent then sets `show` to false. */
  onClose?: () => void
  title?: string
  showSaveButton?: boolean
  onSave?: () => unknown
  /** The pages loaded so far. */
  talentsData?: { list?: readonly Talent[] } | null
  query: ListQuery
  checkedTalents?: readonly Pick<Talent, 'id'>[]
  onToggleTalents?: (isChecked: boolean, talent: Talent) => void
  /** Draws each row in place of a `TalentsListItem`. */
  renderListItem?: ListRenderItem<Talent>
}

/** Talents to tick or to choose from, page by page. */
export function TalentsListModal<Talent extends ListedTalent>(props: TalentsListModalProps<Talent>) {
  const { show, onClose = () => {} } = props
  const t = useT()
  // Just null or undefined brings the translated title; an empty string is kept.
  const title = props.title ?? t('brv_label_talents')
  return (
    <BottomModal show={show} onClose={onClose} height="92%" label={title}>
      <Talents {...props} title={title} />
    </BottomModal>
  )
}

/**
 * Holds the content apart from the sheet. `title` arrives already resolved, since the parent
 * component sets it after spreading the props.
 */
function Talents<Talent extends ListedTalent>(props: TalentsListModalProps<Talent>) {
  const { title, showSaveButton = true, onSave, talentsData, checkedTalents = [], onToggleTalents } = props
  const t = useT()
  const themed = useThemedStyles(styles)
  // Filters just the pages loaded so far and isn't sent to the server, so a talent on a later page
  // isn't found until that page is there.
  const [search, setSearch] = useState('')
  // Built anew on each render, so `extraData` differs each time and the list draws its rows again
  // with the current ticks. `has` compares strictly: a ticked id "5" doesn't tick the talent with
  // id 5, so both sources need ids of the same type.
  const checkedIds = new Set(checkedTalents.map(({ id }) => id))
  return (
    <>
      <View style={themed.titleBar}>
        <Text accessibilityRole="header" size="size4" color="blue5" text={title} />
        {showSaveButton ? (
          <Touchable onPress={onSave}>
            <Text size="size4" weight="bold" color="blue3" text={t('brv_label_btn_save')} />
          </Touchable>
        ) : null}
      </View>
      <Search inputProps={{ value: search, onChangeText: setSearch }} searchContainerStyle={themed.search} />
      <View style={themed.list}>
        <QueryList
          query={props.query}
          data={searchIn(talentsData?.list ?? [], search, ({ name }) => name)}
          keyExtractor={({ id }) => String(id)}
          extraData={checkedIds}
          renderItem={
            props.renderListItem ??
            (({ item }) => (
              <TalentsListItem item={item} checked={checkedIds.has(item.id)} onToggleTalents={onToggleTalents} />
            ))
          }
        />
      </View>
    </>
  )
}

const styles = ({ colors }: Theme) =>
  ({
    titleBar: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      padding: 15,
      backgroundColor: colors.palettes.white,
      borderBottomWidth: 1,
      borderColor: colors.border.default,
    },
    search: { paddingHorizontal: 15 },
    list: { flex: 1, width: '100%', padding: 16, paddingTop: 0 },
  }) satisfies Record<string, ViewStyle>
