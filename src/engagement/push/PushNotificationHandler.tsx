import type { ComponentType, ReactNode } from 'react'

import { AfterFirstScreen } from '../../components/Shared/page/AfterFirstScreen'
import { QuietGuard } from '../../components/Shared/page/Guard'

interface PushNotificationHandlerProps {
  /** Passed in, because its code may be loaded after the first screen. */
  Notifications: ComponentType
  children?: ReactNode
}

/** Receives pushes while the app runs, and shows their notices above `children`. */
export const PushNotificationHandler = ({
  Notifications,
  children,
}: PushNotificationHandlerProps) => (
  <>
    {children}
    <AfterFirstScreen>
      {() => (
        <QuietGuard>
          <Notifications />
        </QuietGuard>
      )}
    </AfterFirstScreen>
  </>
)
