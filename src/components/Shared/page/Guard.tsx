import { Component, type ReactNode } from 'react'

import { logError } from '../../../core/log'
import { captureException } from '../../../platform/crashReporting'
import { useAppSelector } from '../../../state/store'

interface GuardProps {
  children: ReactNode
  /** Stands in for what cannot be drawn; without it there is nothing. */
  fallback?: (drawAnew: () => void) => ReactNode
  /** What cannot be drawn is tried again as soon as this changes. */
  place?: string
}

/** Without it, a single part that cannot be drawn takes the whole app off the screen. */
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

/** For what lies over the screens or beside them: it is missing until the customer goes on. */
export function QuietGuard({ children }: { children: ReactNode }) {
  const place = useAppSelector((state) => state.nav.routeName)
  return <Guard place={place}>{children}</Guard>
}
