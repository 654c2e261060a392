// How code without a screen speaks to the user. The overlay (`src/ui/overlay`) is the host that draws it.

export type Toast = {
  type: 'success' | 'error' | 'tomatoToast' | 'warningBox'
  text1?: string
  text2?: string
  position?: 'top' | 'bottom'
  props?: { reasons?: string[] }
  text1Props?: { numberOfLines?: number }
  text2Props?: { numberOfLines?: number }
  /** The name of the change that it is about: it goes when that is tried again. */
  about?: string
}

export type QuestionButton = { text: string; value: string; style?: 'default' | 'cancel' | 'destructive' }

export type Question = {
  title: string
  /** The name of what is deleted, cancelled or taken back. */
  about?: string
  message?: string
  /** What is still being read: it shows below the message once it is there. */
  more?: Promise<string>
  buttons: QuestionButton[]
  /** The value that a tap outside or the back button answers; without it only a button answers. */
  dismissValue?: string
}

type Host = {
  showToast: (toast: Toast) => void
  ask: (question: Question) => Promise<string>
  withdrawQuestions?: () => void
  withdrawToast?: (about?: string) => void
}

let host: Host | null = null
const waiting: ((host: Host) => void)[] = []

function withHost(action: (host: Host) => void) {
  if (host) action(host)
  else waiting.push(action)
}

/** Called by the overlay when it appears; what was said before is said then. */
export function setMessageHost(next: Host | null) {
  host = next
  if (next) waiting.splice(0).forEach((action) => action(next))
}

export const showToast = (toast: Toast) => withHost((current) => current.showToast(toast))

/** Takes away what is still said of that change. */
export function withdrawToast(about: string | undefined) {
  if (about) host?.withdrawToast?.(about)
}

/** Takes away whatever is still said: who has signed in needn't read that they should. */
export const withdrawEveryToast = () => host?.withdrawToast?.()

/** Asks the user and answers the pressed button's value. */
export const ask = (question: Question) =>
  new Promise<string>((resolve) => withHost((current) => current.ask(question).then(resolve)))

/** Closes all questions: nobody is there any more whom they were meant for. Their answer is empty. */
export const withdrawQuestions = () => host?.withdrawQuestions?.()

/** Tells the user something that they must confirm. */
export async function tell(title: string, message?: string, button = 'OK') {
  await ask({ title, message, buttons: [{ text: button, value: 'ok' }], dismissValue: 'ok' })
}
