import type { ReactNode } from 'react'

import { AfterFirstScreen } from '../../components/Shared/page/AfterFirstScreen'
import { QuietGuard } from '../../components/Shared/page/Guard'
import { PushNotifications } from './PushNotifications'

/** Receives pushes for the whole run, and lays over its children what they have to say. */
export const PushNotificationHandler = ({ children }: { children?: ReactNode }) => (
  <>
    {children}
    <AfterFirstScreen>
      {() => (
        <QuietGuard>
          <PushNotifications />
        </QuietGuard>
      )}
    </AfterFirstScreen>
  </>
)
