import { Component, type ReactNode } from 'react'

import { logError } from '../../../core/log'
import { captureException } from '../../../platform/crashReporting'
import { useAppSelector } from '../../../state/store'

interface GuardProps {
  children: ReactNode
  /**
   * Drawn in place of children that throw an error; nothing unless given. `drawAnew` tries the
   * children again.
   */
  fallback?: (drawAnew: () => void) => ReactNode
  /** When this changes, children that have thrown an error are drawn again. */
  place?: string
}

/**
 * Catches errors that are thrown while its children are drawn. Without it, one such error would
 * remove the whole app from the screen.
 */
export class Guard extends Component<GuardProps, { isBroken: boolean }> {
  state = { isBroken: false }

  static getDerivedStateFromError = () => ({ isBroken: true })

  componentDidCatch(error: unknown) {
    logError('draw', error)
    captureException(error, 'Handled')
  }

  componentDidUpdate({ place }: GuardProps) {
    if (this.state.isBroken && place !== this.props.place) this.drawAnew()
  }

  drawAnew = () => this.setState({ isBroken: false })

  render() {
    const { children, fallback } = this.props
    return this.state.isBroken ? fallback?.(this.drawAnew) : children
  }
}

/**
 * A `Guard` for what floats over the screens. After an error it stays hidden until the customer
 * opens another screen.
 */
export function QuietGuard({ children }: { children: ReactNode }) {
  const place = useAppSelector((state) => state.nav.routeName)
  return <Guard place={place}>{children}</Guard>
}
