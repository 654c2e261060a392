import { use, useEffect, useState, type ReactNode } from 'react'
import { View } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { PortalProvider } from 'react-native-teleport'
import { setMessageHost, type Question, type Toast } from '@/platform/messages'
import { Boundary } from '../controls/Boundary'
import { swipesToasts } from '../toasts/swipes'
import { Toasts } from '../toasts/Toasts'
import { beneath } from './beneath'
import { IsOnTop, WindowInsets } from './Layer'
import { useOpenLayers } from './layers'
import { QuestionDialog } from './QuestionDialog'

/**
 * Wraps the app. Above it lie the layers that are open (sheets, menus, questions) in the order in which they opened,
 * and above these the toasts. Also draws what code without a screen says and asks through `@/platform/messages`.
 */
export function OverlayHost({ children }: { children: ReactNode }) {
  const { toast, removeToast, asked } = useMessages()
  return (
    <WindowInsets value={use(SafeAreaInsetsContext)}>
      {/* Brings the place of the layers with it, behind its children. */}
      <PortalProvider>
        <Beneath>{children}</Beneath>
        {asked.map(({ id, ...dialog }) => (
          <QuestionDialog key={id} {...dialog} />
        ))}
      </PortalProvider>
      {toast ? (
        <Boundary subject={toast} fallback={() => null}>
          <Toasts toast={toast} onGone={removeToast} />
        </Boundary>
      ) : null}
    </WindowInsets>
  )
}

function Beneath({ children }: { children: ReactNode }) {
  const isCovered = useOpenLayers().length > 0
  return (
    <View {...swipesToasts} {...beneath(isCovered)} style={{ flex: 1 }}>
      <IsOnTop value={!isCovered}>{children}</IsOnTop>
    </View>
  )
}

type Asked = { id: number; question: Question; isOpen: boolean; onAnswer: (value: string) => void }

let lastId = 0
const newId = () => ++lastId

function useMessages() {
  const [toast, setToast] = useState<Toast | null>(null)
  const [asked, setAsked] = useState<Asked[]>([])

  useEffect(() => {
    const close = (id: number) =>
      setAsked((all) => all.map((dialog) => (dialog.id === id ? { ...dialog, isOpen: false } : dialog)))

    const open = new Set<(value: string) => void>()

    const ask = (question: Question) =>
      new Promise<string>((resolve) => {
        const id = newId()
        const onAnswer = (value: string) => {
          close(id)
          open.delete(onAnswer)
          resolve(value)
        }
        open.add(onAnswer)
        // Answered ones stay for their closing movement, until the next question.
        setAsked((all) => [...all.filter(({ isOpen }) => isOpen), { id, question, isOpen: true, onAnswer }])
      })

    const withdrawQuestions = () => open.forEach((answer) => answer(''))

    const withdrawToast = (about?: string) => setToast((shown) => (about && shown?.about !== about ? shown : null))

    setMessageHost({ showToast: (next) => setToast({ ...next }), ask, withdrawQuestions, withdrawToast })
    return () => setMessageHost(null)
  }, [])

  const removeToast = (gone: Toast) => setToast((current) => (current === gone ? null : current))

  return { toast, removeToast, asked }
}
