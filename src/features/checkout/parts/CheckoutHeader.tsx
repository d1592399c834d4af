import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'

interface CheckoutHeaderProps {
  navigation: { goBack: () => void }
  title?: string
  /** The back arrow does nothing. */
  isDisable?: boolean
  /** Runs before the screen goes back. */
  callBack?: () => void
}

export function CheckoutHeader({
  navigation,
  title = '',
  isDisable = false,
  callBack,
}: CheckoutHeaderProps) {
  function goBack() {
    if (isDisable) return
    callBack?.()
    navigation.goBack()
  }
  return <ScreenHeader centerComponent={{ text: title }} onLeftComponentPress={goBack} />
}
