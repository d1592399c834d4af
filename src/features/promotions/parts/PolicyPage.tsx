import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { RetryingWebView } from '../../../components/Shared/webViews/RetryingWebView'
import { BASE_WEB } from '../../../core/config'
import { useArrivalsAtScreen } from '../../../core/useArrivals'
import { useLanguage } from '../../../state/strings'

interface PolicyPageProps {
  title: string
  /** Below the web site's address: "/coupon/policy". */
  path: string
  navigation: { goBack: () => void }
}

/** Terms on the web site, in the app's language. They are the same for everybody. */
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
