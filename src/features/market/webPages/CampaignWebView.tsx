import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { palette } from '../../../components/Shared/tokens'
import { RetryingWebView } from '../../../components/Shared/webViews/RetryingWebView'
import type { ScreenNavigation } from '../../../core/routes'
import { pageFromApp } from './pageFromApp'

interface CampaignWebViewProps {
  navigation: Pick<ScreenNavigation, 'navigate'>
  route: {
    params: {
      item?: { campaign_name?: string; banner_href?: string; link?: string }
      title?: string
    }
  }
}

/** The web page of a banner, with a progress bar while it loads. */
export function CampaignWebView({ navigation, route }: CampaignWebViewProps) {
  const { item, title = '' } = route.params
  const [progress, setProgress] = useState(0)
  const address = item?.banner_href ?? item?.link
  return (
    <ScreenContainer
      disableScrollView
      headerComponent={
        <ScreenHeader
          centerComponent={{ text: item?.campaign_name || title }}
          leftComponentIcon={<Icon name="material-arrow-back" color={palette.primary} />}
          onLeftComponentPress={() => navigation.navigate('Market')}
        />
      }
    >
      <View style={styles.track}>
        {progress < 1 && <View style={[styles.progress, { width: `${progress * 100}%` }]} />}
      </View>
      {address && (
        <RetryingWebView
          source={{ uri: pageFromApp(address) }}
          cacheEnabled={false}
          scalesPageToFit
          onLoadProgress={({ nativeEvent }) => setProgress(nativeEvent.progress)}
          onNavigationStateChange={({ url }) =>
            // Log the address without query and fragment, as they can identify the customer.
            console.info('handleWebViewEventTrack : ', url.replace(/[?#].*$/, ''))
          }
        />
      )}
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({
  track: { height: 2 },
  progress: { height: 2, backgroundColor: palette.primary },
})
