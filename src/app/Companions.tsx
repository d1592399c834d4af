import { QuietGuard } from '../components/Shared/page/Guard'
import { NavigationService } from '../core/NavigationService'
import { ModalManager } from '../dialogs/ModalManager'
import { MoEngageManager } from '../engagement/MoEngageManager'
import { AccountSwitch } from '../features/account/AccountSwitch'
import { CartSyncWatcher } from '../features/cart/CartSyncWatcher'
import { LostSlip } from '../features/payments/older/LostSlip'
import { AlcoholDisclaimerSheet } from '../features/product/AlcoholDisclaimerSheet'
import { ConsentManager } from '../features/registration/consent/ConsentManager'
import { GalleryDoor } from './gallery/GalleryDoor'

/**
 * Components that run beside the screens all the time. Each has its own guard, so that an error in
 * one does not stop the others.
 */
export const Companions = () => (
  <>
    <QuietGuard>
      <AlcoholDisclaimerSheet />
    </QuietGuard>
    <QuietGuard>
      <CartSyncWatcher />
    </QuietGuard>
    <QuietGuard>
      <MoEngageManager />
    </QuietGuard>
    <QuietGuard>
      <ModalManager navigate={NavigationService.navigate} ConsentManager={ConsentManager} />
    </QuietGuard>
    <QuietGuard>
      <AccountSwitch />
    </QuietGuard>
    <QuietGuard>
      <LostSlip />
    </QuietGuard>
    <GalleryDoor />
  </>
)
