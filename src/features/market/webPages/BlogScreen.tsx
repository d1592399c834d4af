import { openOutside } from '../../../components/Shared/webViews/openOutside'
import { WebPlatformScreen } from '../../../components/Shared/webViews/WebPlatformScreen'
import type { ScreenProps } from '../../../core/routes'
import type { WebViewProps } from '../../../platform/webView'
import { useStrings } from '../../../state/strings'
import { blogAddress, placeOfLink } from './blogAddresses'

/** The blog of our website. Links to the shop close the blog, all others open outside the app. */
export function BlogScreen({ navigation, route }: ScreenProps<'BlogScreen'>) {
  const strings = useStrings()

  const follow: WebViewProps['onShouldStartLoadWithRequest'] = ({ url, mainDocumentURL }) => {
    const place = placeOfLink(url)
    if (place === 'shop') {
      navigation.goBack()
      return false
    }
    // Pages embedded in an article may come from anywhere.
    if ([place, placeOfLink(mainDocumentURL)].includes('blog')) return true
    void openOutside(url)
    return false
  }

  return (
    <WebPlatformScreen
      address={blogAddress(route.params.urlPath)}
      title={strings.blog}
      onBack={navigation.goBack}
      onShouldStartLoadWithRequest={follow}
    />
  )
}
