import { create } from 'zustand'

import type * as phone from './alert'

export type PendingAlert = phone.PendingAlert

const useAlerts = create<{ pending: PendingAlert[] }>(() => ({ pending: [] }))

/**
 * Browsers have no alerts with buttons of the app's choice. So alerts wait here until `AlertHost`
 * draws them.
 */
export const Alert: Pick<typeof phone.Alert, 'alert'> = {
  alert(title, message, buttons, options = {}) {
    const asked = buttons?.length ? buttons : [{}]
    useAlerts.setState(({ pending }) => ({
      pending: [...pending, { title, message, buttons: asked, options }],
    }))
  },
}

export const usePendingAlert: typeof phone.usePendingAlert = () =>
  useAlerts(({ pending }) => pending[0])

export const closeAlert: typeof phone.closeAlert = () =>
  useAlerts.setState(({ pending }) => ({ pending: pending.slice(1) }))

export const forgetWaitingAlerts: typeof phone.forgetWaitingAlerts = () =>
  useAlerts.setState(({ pending }) => ({ pending: pending.slice(0, 1) }))
