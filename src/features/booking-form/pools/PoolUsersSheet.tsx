/*
 * Shows the members of one pool in a sheet and keeps what is searched and sorted there. The state
 * is held here and handed down as `search`, so PoolUsers itself has none of it to lose. Texts are
 * kept by pool id, while one `sort` serves whichever pool is selected.
 */
import { useState } from 'react'
import { useT } from '@/i18n'
import { SheetModal, type SheetModalProps } from '@/ui'
import type { PoolId } from '../form'
import { PoolUsers, type PoolUsersProps } from './PoolUsers'
import type { PoolRow } from './rules'

type PoolUsersSheetProps = Pick<PoolUsersProps, 'onTick'> & {
  reference: SheetModalProps['reference']
  selectedPool?: PoolRow
}

/** Who of a pool is asked, in which order, and how long after each other. */
export function PoolUsersSheet({ reference, selectedPool, onTick }: PoolUsersSheetProps) {
  const t = useT()
  const [searches, setSearches] = useState<Readonly<Record<PoolId, string>>>({})
  const [sort, setSort] = useState<string>()
  const id = selectedPool?.id ?? ''
  const search = {
    searchText: searches[id] ?? '',
    // Copies the texts of the other pools along: with { 5: 'an' }, typing 'bo' for pool 7 gives {
    // 5: 'an', 7: 'bo' }.
    setSearchText: (text: string) => setSearches({ ...searches, [id]: text }),
    sort,
    setSort,
  }
  return (
    <SheetModal
      reference={reference}
      headerTitle={t(selectedPool?.title ?? '')}
      headerRightTitle={t('brv_label_save')}
      render={(close) =>
        selectedPool && <PoolUsers pool={selectedPool} search={search} onTick={onTick} close={close} />
      }
    />
  )
}

/** It outlasts the sheet, for each pool by itself. */
export type UserSearch = {
  searchText: string
  sort?: string
  setSearchText: (text: string) => void
  setSort: (sort: string) => void
}
