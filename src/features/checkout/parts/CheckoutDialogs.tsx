import { InfoModal } from '../../../components/Shared/dialogs/InfoModal'
import { images } from '../../../components/Shared/pictures/images'
import type { Strings } from '../../../strings/texts'
import type { Notice } from '../placeOrder'
import type { Checkout } from '../useCheckout'
import {
  alertDialogDataInitialData,
  unavailableModalInitialData,
  type AlertDialogData,
} from './closedDialogs'
import { ColdChainModal } from './ColdChainModal'
import { CreditLimitDocumentsModal } from './CreditLimitDocumentsModal'
import { MergeCartDialog } from './MergeCartDialog'
import { OutOfStockModal } from './OutOfStockModal'
import { RemarkModal } from './RemarkModal'

/** All dialogs of the checkout. Only one is open at a time. */
export function CheckoutDialogs({ checkout }: { checkout: Checkout }) {
  const { dialog, strings, closeDialog } = checkout
  const notice =
    dialog?.kind === 'notice' ? openNotice(dialog, strings) : alertDialogDataInitialData
  const unavailable =
    dialog?.kind === 'outOfStock'
      ? { item: dialog.products, isVisible: true }
      : unavailableModalInitialData
  return (
    <>
      <RemarkModal
        isVisible={dialog?.kind === 'remark'}
        remark={checkout.remark}
        onSavePress={checkout.saveRemark}
        onClosePress={closeDialog}
      />
      <ColdChainModal
        shouldShowModal={Boolean(checkout.timeSlots.data?.coldChainTimeSlots?.length)}
      />
      <CreditLimitDocumentsModal
        isVisible={dialog?.kind === 'creditLimit'}
        onNavigateToScreen={checkout.verifyAccount}
        onClosePress={closeDialog}
      />
      <OutOfStockModal
        data={unavailable.item}
        isVisible={unavailable.isVisible}
        onNavigateToScreen={checkout.reviewCart}
        onClosePress={closeDialog}
      />
      <InfoModal
        {...notice}
        imgSrc={notice.imgSrc || undefined}
        imgStyle={notice.imgStyle || undefined}
        onPress={closeDialog}
      />
      <MergeCartDialog
        isVisible={dialog?.kind === 'mergeCart'}
        onAcceptPress={checkout.reloadCart}
      />
    </>
  )
}

function openNotice(
  { title, description, details, code, hasPicture, button }: Notice,
  strings: Strings,
): AlertDialogData {
  const sentences = [description].flat().map((key) => strings[key])
  const text = [...sentences, details].filter(Boolean).join('\n\n')
  return {
    ...alertDialogDataInitialData,
    title: String(strings[title]),
    description: code === undefined ? text : `${text} (code ${code})`,
    buttonLabel: String(strings[button]),
    imgSrc: hasPicture ? images.information.promotionLimitation : '',
    imgStyle: hasPicture ? { width: 300, height: 169, marginBottom: 16 } : '',
    isVisible: true,
  }
}
