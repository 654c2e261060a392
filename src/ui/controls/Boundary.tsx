import { Component, type ReactNode } from 'react'
import { log } from '@/platform/log'

type BoundaryProps = {
  children: ReactNode
  /** What stands in place of what couldn't be drawn; `again` draws it anew. */
  fallback: (again: () => void) => ReactNode
  /** Draws anew when it changes: a recycled row shows another record. */
  subject?: unknown
}

/** Keeps an error thrown while drawing from taking the whole app along. */
export class Boundary extends Component<BoundaryProps, { hasFailed: boolean; subject?: unknown }> {
  state = { hasFailed: false, subject: this.props.subject }

  static getDerivedStateFromError = () => ({ hasFailed: true })

  static getDerivedStateFromProps({ subject }: BoundaryProps, state: { subject?: unknown }) {
    return subject === state.subject ? null : { hasFailed: false, subject }
  }

  componentDidCatch(error: unknown) {
    log.error('Could not be drawn', error)
  }

  render() {
    const { children, fallback } = this.props
    return this.state.hasFailed ? fallback(() => this.setState({ hasFailed: false })) : children
  }
}
