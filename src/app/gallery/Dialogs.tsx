import { useState } from 'react'

import { AlertDialog } from '../../components/Shared/dialogs/AlertDialog'
import { BottomSheetWrapper } from '../../components/Shared/dialogs/BottomSheetWrapper'
import { ConfirmModal } from '../../components/Shared/dialogs/ConfirmModal'
import { DropdownAlert, type DropdownNotice } from '../../components/Shared/dialogs/DropdownAlert'
import { InfoModal } from '../../components/Shared/dialogs/InfoModal'
import { LoadingOverlay } from '../../components/Shared/dialogs/LoadingOverlay'
import { ModalImageViewer } from '../../components/Shared/dialogs/ModalImageViewer'
import { OutOfAreaModal } from '../../components/Shared/dialogs/OutOfAreaModal'
import { useAppToast } from '../../components/Shared/dialogs/Toasts'
import { Button } from '../../components/Shared/form/Button'
import { Input } from '../../components/Shared/form/Input'
import { images } from '../../components/Shared/pictures/images'
import { CDN_CLOUD_NAME, CDN_DELIVERY_HOST } from '../../core/config'
import { Alert } from '../../platform/alert'
import { useStrings } from '../../state/strings'
import { Panel } from './Panel'

const dialogs = [
  'ConfirmModal',
  'InfoModal',
  'OutOfAreaModal',
  'AlertDialog',
  'BottomSheetWrapper',
  'LoadingOverlay',
  'ModalImageViewer',
] as const
const viewedPictures = ['tomato', 'shrimp'].map((name) => ({
  url: `${CDN_DELIVERY_HOST}/${CDN_CLOUD_NAME}/image/upload/v1666067385/oms/products/${name}.png`,
}))

export type DialogName = (typeof dialogs)[number]

/** A button for each dialog, which `OpenDialog` then draws over the gallery. */
export function DialogButtons({ onOpen }: { onOpen: (dialog: DialogName) => void }) {
  const strings = useStrings()
  const toast = useAppToast()
  return (
    <Panel title="Dialogs, sheets and toasts">
      {dialogs.map((dialog) => (
        <Button key={dialog} label={dialog} variant="gray" onPress={() => onOpen(dialog)} />
      ))}
      <Button
        label="System alert"
        variant="gray"
        onPress={() =>
          Alert.alert(strings.deleteProductConfirmationTitle, strings.alertMsg, [
            { text: strings.cancel, style: 'cancel' },
            { text: strings.removeProduct, style: 'destructive' },
          ])
        }
      />
      <Button
        label="Toast at the bottom"
        variant="gray"
        onPress={() => toast.tell(strings.copied)}
      />
      <Button
        label="Toast at the top"
        variant="gray"
        onPress={() => toast.show(strings.copied, { type: 'with_close_button', duration: 4000 })}
      />
    </Panel>
  )
}

export function DropdownButton({ onNotice }: { onNotice: (notice: DropdownNotice) => void }) {
  const strings = useStrings()
  return (
    <Panel title="Drop-down alert">
      <Button
        label="DropdownAlert"
        variant="gray"
        onPress={() =>
          onNotice({
            type: 'success',
            title: strings.messageTitleChangePasswordSuccess,
            message: strings.messageBodyChangePasswordSuccess,
          })
        }
      />
    </Panel>
  )
}

interface OpenDialogProps {
  dialog?: DialogName
  notice?: DropdownNotice
  onClose: () => void
}

export function OpenDialog({ dialog, notice, onClose }: OpenDialogProps) {
  const strings = useStrings()
  const [street, setStreet] = useState('Sukhumvit 31')
  const isOpen = (name: DialogName) => name === dialog
  return (
    <>
      <ConfirmModal
        isVisible={isOpen('ConfirmModal')}
        title={strings.deleteProductConfirmationTitle}
        description={strings.please_remove_from_cart}
        negativeButtonLabel={strings.cancel}
        positiveButtonLabel={strings.removeProduct}
        negativeOnPress={onClose}
        positiveOnPress={onClose}
      />
      <InfoModal
        isVisible={isOpen('InfoModal')}
        title={strings.outstandingBalanceTitle}
        description={strings.outstandingBalanceDescription}
        imgSrc={images.information.paymentOverdue}
        imgStyle={{ width: 160, height: 120, marginBottom: 16 }}
        buttonLabel={strings.viewInvoice}
        onPress={onClose}
        onClosePress={onClose}
      />
      <OutOfAreaModal
        isVisible={isOpen('OutOfAreaModal')}
        strings={strings}
        onAcceptPress={onClose}
      />
      <AlertDialog
        visible={isOpen('AlertDialog')}
        title={strings.cptitle}
        message={strings.cpbody}
        buttonOKLabel={strings.ok}
        close={onClose}
      />
      <BottomSheetWrapper
        open={isOpen('BottomSheetWrapper')}
        snapPoints={[0, '60%']}
        title={strings.changeAddress}
        onClose={onClose}
        renderBottomAction={() => <Button label={strings.save} onPress={onClose} />}
      >
        <Input label={strings.remark} value={street} onChangeText={setStreet} />
      </BottomSheetWrapper>
      <LoadingOverlay visible={isOpen('LoadingOverlay')} text={strings.loading} />
      <ModalImageViewer
        isOpen={isOpen('ModalImageViewer')}
        onPressBack={onClose}
        options={{ imageUrls: viewedPictures, onCancel: onClose }}
      />
      <DropdownAlert notice={notice} />
    </>
  )
}
