import { images } from '../pictures/images'
import { palette } from '../tokens'

type AlertType = 'info' | 'warn' | 'error' | 'success'

interface DropDown {
  alertWithType: (type: AlertType, title: string, message: string) => void
}

let dropDown: DropDown | undefined
let onClose: (() => void) | undefined

/** Shows the drop-down alert from any file, once a screen has registered one with `setDropDown`. */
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
