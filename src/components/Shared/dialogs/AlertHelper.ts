import { images } from '../pictures/images'
import { palette } from '../tokens'

type AlertType = 'info' | 'warn' | 'error' | 'success'

interface DropDown {
  alertWithType: (type: AlertType, title: string, message: string) => void
}

let dropDown: DropDown | undefined
let onClose: (() => void) | undefined

/** Reaches one drop-down alert from anywhere, once a screen has put it here. */
export const AlertHelper = {
  setDropDown(alert: DropDown | undefined) {
    dropDown = alert
  },
  show(type: AlertType, title: string, message: string) {
    dropDown?.alertWithType(type, title, message)
  },
  setOnClose(action: (() => void) | undefined) {
    onClose = action
  },
  invokeOnClose() {
    onClose?.()
  },
  getErrorConfigurationView: () => ({
    imageSrc: images.icon.tag,
    backgroundColor: palette.lightError,
    imageSize: 24,
  }),
}
