import { useEffect } from 'react'

import { NavigationService } from '../../../core/NavigationService'
import { hasLostPhoto } from '../../../platform/files'

/** Leads back to the payment who photographed a slip while Android had dropped the app. */
export function LostSlip() {
  useEffect(() => {
    if (!hasLostPhoto()) return
    void NavigationService.whenReady().then(() => NavigationService.navigate('PaymentBank'))
  }, [])
  return null
}
