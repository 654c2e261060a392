import type { ReactNode } from 'react'
import type { ShiftChangeRequest } from '@/api/olderSwapsAndTransfers'
import { useT } from '@/i18n'
import { BottomButtons, globalStyles, Page } from '@/ui'
import { textsOf } from './rules'

type AnswerPageProps = {
  request: ShiftChangeRequest
  /** Of the right button, where it isn't "Accept". */
  title?: string
  onAccept: () => unknown
  onReject: () => unknown
  children: ReactNode
}

/** What a request is about, above the two answers to it. */
export function AnswerPage({ request, title, onAccept, onReject, children }: AnswerPageProps) {
  const t = useT()
  return (
    <Page
      contentContainerStyle={globalStyles.gap12}
      footer={
        <BottomButtons
          secondaryButtonProps={{ display: true, title: t('brv_label_reject'), onPress: onReject }}
          primaryButtonProps={{ display: true, title: title ?? t(textsOf(request).accept), onPress: onAccept }}
        />
      }
    >
      {children}
    </Page>
  )
}
