import type { ComponentType, ReactNode } from 'react'

import { AfterFirstScreen } from '../../components/Shared/page/AfterFirstScreen'
import { QuietGuard } from '../../components/Shared/page/Guard'

interface PushNotificationHandlerProps {
  /** Their code may come after the first screen. */
  Notifications: ComponentType
  children?: ReactNode
}

/** Receives pushes for the whole run, and lays over its children what they have to say. */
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
