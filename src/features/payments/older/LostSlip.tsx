import { useEffect } from 'react'

import { NavigationService } from '../../../core/NavigationService'
import { discardLostPhoto, hasLostPhoto } from '../../../platform/files'
import { onCustomerChange } from '../../../state/customerChange'

onCustomerChange(discardLostPhoto)

/**
 * Android may close the app while the customer photographs a transfer slip. At the next start, this
 * leads back to the bank-transfer screen, which takes over the photo.
 */
export function LostSlip() {
  useEffect(() => {
    if (!hasLostPhoto()) return
    void NavigationService.whenReady().then(() => NavigationService.navigate('PaymentBank'))
  }, [])
  return null
}
