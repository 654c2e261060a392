/*
 * Lays out the tabs, the list of the selected tab and the filter sheet. The state lives in
 * useBookingsScreen: the tab bar and the sheet report to its handlers, and the tab and filters
 * that result go down to the List that the caller supplied. The button in the header opens the
 * sheet through its ref.
 */
import { useLayoutEffect, type ComponentType, type ReactNode } from 'react'
import type { QueryParams } from '@/api/client/params'
import type { RouteParams, ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { FilterButton, GROWTH, ListPage, TabBar, Text, useHeaderRight } from '@/ui'
import { BookingsFilter } from './BookingsFilter'
import { useBookingsScreen } from './useBookingsScreen'

/** What the list of one tab is told. */
export type BookingsListProps = { type: 'upcoming' | 'historic'; filters?: QueryParams }

type BookingsScreenProps = Pick<ScreenProps<'My Bookings'>, 'navigation'> & {
  params?: RouteParams['My Bookings']
  /**
   * Mounted anew whenever listKey changes, which drops any state kept inside it.
   */
  List: ComponentType<BookingsListProps>
  hasTitle?: boolean
  filterIconSize?: number
  children?: ReactNode
}

/** Bookings in two tabs, those that lie ahead or run and the others, with filters for both. */
export function BookingsScreen(props: BookingsScreenProps) {
  const { navigation, params, List, hasTitle = true, filterIconSize = 30, children } = props
  const { states, memos, eventHandlers, refs } = useBookingsScreen(params)
  const { filter } = refs

  useHeaderRight(<FilterButton isOn={states.isNarrowed} size={filterIconSize} onPress={() => filter.open()} />)
  // A layout effect sets the title before the screen is painted. Without a title the function
  // still returns null, because leaving headerTitle out would let the navigator show a title of
  // its own.
  useLayoutEffect(
    () => navigation.setOptions({ headerTitle: () => (hasTitle ? <Title /> : null) }),
    [navigation, hasTitle],
  )

  return (
    <ListPage>
      <TabBar tabs={memos.tabs} selected={states.tab} onSelect={eventHandlers.selectTab} />
      <List key={memos.listKey} type={states.tab} filters={states.filters} />
      {children}
      <BookingsFilter key={memos.filterKey} reference={filter.reference} onApplyFilter={eventHandlers.applyFilter} />
    </ListPage>
  )
}

function Title() {
  const t = useT()
  return (
    <Text
      maxFontSizeMultiplier={GROWTH.none}
      accessibilityRole="header"
      size="size3"
      weight="bold"
      color="blue5"
      text={t('brv_label_my_bookings')}
    />
  )
}
