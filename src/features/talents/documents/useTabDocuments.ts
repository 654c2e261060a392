/*
 * Brings together what the tab of documents shows and does. The files are part of the talent's
 * record in the context, so there is no query for them alone, and reading them anew reads that
 * record. Searching, the sheet, the deletion and the opening of files each have their own state,
 * which the returned handlers connect.
 */
import { useState } from 'react'
import { helpers, mutations } from '@/api'
import type { StoredFile } from '@/api/files'
import { fileName, useFileRows, useSheet } from '@/ui'
import { useTalentInfoContext } from '../TalentItemInfoContext'
import { shownDocuments } from './rules'

/**
 * Each name is a key of `actions` below; a new one needs an entry there.
 */
export type DocumentAction = 'download' | 'edit' | 'delete'

/** A talent's documents, and what can be done with them. */
export function useTabDocuments() {
  const query = useTalentInfoContext()
  const [searchText, setSearchText] = useState('')
  const form = useSheet<StoredFile | undefined>()
  const deletion = mutations.files.useDeleteFile()
  const rows = useFileRows()
  // Empty until the talent has been read.
  const documents = query.data?.list[0]?.files ?? []

  const fileOf = (document: StoredFile) => ({
    id: document.id,
    url: document.image_url,
    name: fileName(document),
    title: document.display_name,
  })

  const remove = async (document: StoredFile) => {
    const { id } = document
    // Nothing is sent unless the deletion is confirmed.
    if (!(await helpers.confirmDeletion(fileName(document)))) return
    await helpers.submit(deletion, id, {
      successTitle: 'brv_label_success',
      successMsg: 'brv_label_document_deleted',
      // By the time the answer comes, the sheet may show another document, which has to stay open.
      // Hence it is asked what it shows now, instead of using the `item` of an earlier render.
      onSuccess: () => form.showing()?.id === id && form.close(),
    })
  }

  const actions = {
    download: (document: StoredFile) => rows.download(fileOf(document)),
    edit: form.open,
    delete: remove,
  }

  return {
    states: { searchText, isOpening: rows.opening.length > 0, isDeleting: deletion.isPending },
    setters: { setSearchText },
    memos: {
      documents: shownDocuments(documents, searchText),
      /** As it is by now, also after an edit. */
      edited: documents.find(({ id }) => id === form.item?.id) ?? form.item,
    },
    apis: { query, pdf: rows.pdf },
    eventHandlers: {
      open: (document: StoredFile) => rows.open(fileOf(document)),
      onPressAction: (action: DocumentAction, document: StoredFile) => actions[action](document),
      remove,
      // Undefined when the document is gone by now, or when nothing could be read.
      async readEdited() {
        const { data } = await query.refetch()
        return data?.list[0]?.files?.find(({ id }) => id === form.item?.id)
      },
    },
    refs: { form },
  }
}
