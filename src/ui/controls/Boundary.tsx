import { Component, type ErrorInfo, type ReactNode } from 'react'
import { forgetUnshown, readAnew } from '@/api/client/currentUser'
import { reportError } from '@/platform/crashes'

type BoundaryProps = {
  children: ReactNode
  /** Stands in place of what couldn't be drawn. `reload` reads its data anew, then draws it again. */
  fallback: (reload: () => Promise<void>) => ReactNode
  /** What the children show: another one is drawn, though the one before couldn't be. */
  subject?: unknown
}

/** Keeps an error that is thrown while drawing from taking everything around along: on phones it would end the app. */
export class Boundary extends Component<BoundaryProps, { hasFailed: boolean; subject?: unknown }> {
  state = { hasFailed: false, subject: this.props.subject }

  static getDerivedStateFromError = () => ({ hasFailed: true })

  static getDerivedStateFromProps({ subject }: BoundaryProps, state: { subject?: unknown }) {
    return subject === state.subject ? null : { hasFailed: false, subject }
  }

  componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    reportError(error, componentStack)
  }

  /** Who leaves and comes back finds it read anew, too. */
  componentWillUnmount() {
    if (this.state.hasFailed) forgetUnshown()
  }

  reload = async () => {
    await readAnew()
    this.setState({ hasFailed: false })
  }

  render() {
    return this.state.hasFailed ? this.props.fallback(this.reload) : this.props.children
  }
}
