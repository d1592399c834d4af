import type { ImageStyle } from 'react-native'

import type { ShortProduct } from '../checkoutRecords'

const doNothing = () => {}

// The initial data of the checkout's dialogs, which are closed. To open one, copy the data and fill
// in its content.

export const alertDialogDataInitialData = {
  title: '',
  description: '',
  imgSrc: '' as number | '',
  imgStyle: '' as ImageStyle | '',
  buttonLabel: '',
  isVisible: false,
  onPress: doNothing,
}
export type AlertDialogData = typeof alertDialogDataInitialData

export const alertDialogHasAnUpdateCartInitialData = { isVisible: false, onPress: doNothing }

export const confirmDialogDataInitialData = {
  title: '',
  description: '',
  negativeButtonLabel: '',
  positiveButtonLabel: '',
  item: {} as object,
  isVisible: false,
  negativeOnPress: doNothing,
  positiveOnPress: doNothing,
}

export const unavailableModalInitialData = { item: [] as ShortProduct[], isVisible: false }
