import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { RetryingWebView } from '../../../components/Shared/webViews/RetryingWebView'
import { BASE_WEB } from '../../../core/config'
import { useArrivalsAtScreen } from '../../../core/useArrivals'
import { useLanguage } from '../../../state/strings'

interface PolicyPageProps {
  title: string
  /** The path on the web site, such as "/coupon/policy". */
  path: string
  navigation: { goBack: () => void }
}

/** A page of terms on the web site, in the app's language. */
export function PolicyPage({ title, path, navigation }: PolicyPageProps) {
  const language = useLanguage()
  const arrivals = useArrivalsAtScreen()
  const folder = language === 'th' ? '' : `/${language}`
  const uri = BASE_WEB.replace(/\/+$/, '') + folder + path
  return (
    <ScreenContainer
      disableScrollView
      headerComponent={<ScreenHeader centerComponent={{ text: title }} navigation={navigation} />}
    >
      <RetryingWebView key={`${uri} ${arrivals}`} source={{ uri }} scalesPageToFit />
    </ScreenContainer>
  )
}
