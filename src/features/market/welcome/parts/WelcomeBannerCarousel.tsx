import { StyleSheet, useWindowDimensions } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { BannerCarousel } from '../../../../components/Shared/lists/BannerCarousel'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { handleOpenUrl } from '../../../../core/openUrl'
import type { ScreenProps } from '../../../../core/routes'
import { deviceOs } from '../../../../platform/device'
import type { CampaignBanner } from '../../../../state/marketPlace'
import { pageFromApp } from '../../webPages/pageFromApp'

interface WelcomeBannerCarouselProps {
  data: readonly CampaignBanner[]
  navigation: ScreenProps<'Welcome'>['navigation']
  setSearchVisible: (isVisible?: boolean) => void
}

/** The campaigns that guests can open. */
export function WelcomeBannerCarousel({
  data,
  navigation,
  setSearchVisible,
}: WelcomeBannerCarouselProps) {
  const { width } = useWindowDimensions()
  // A wide screen shows more banners instead of larger ones.
  const bannerWidth = (width - 2 * EDGE) / Math.max(1, Math.floor(width / 320))

  function open(banner: CampaignBanner) {
    switch (banner.banner_type) {
      case 'External':
        return void handleOpenUrl(banner.banner_href)
      case 'Internal':
        return navigation.navigate('MarketBannerListItem', {
          item: { ...banner },
          setSearchVisible,
        })
      case 'WebView':
        return navigation.navigate('WebView', {
          uri: pageFromApp(banner.banner_href),
          title: banner.campaign_name,
        })
    }
  }

  return (
    <BannerCarousel
      items={data}
      sliderWidth={width}
      itemWidth={bannerWidth}
      style={[styles.carousel, { minHeight: Math.trunc((bannerWidth + EDGE) / 3) }]}
      renderItem={(banner) => (
        <Touchable
          accessibilityLabel={banner.campaign_name}
          disabled={banner.banner_type === 'Advertise'}
          onPress={() => open(banner)}
          style={styles.slide}
        >
          <RemoteImage
            uri={banner.image_url}
            priority="normal"
            style={[styles.picture, deviceOs() === 'android' && styles.androidCorners]}
          />
        </Touchable>
      )}
    />
  )
}

const EDGE = spacing[2]

const styles = StyleSheet.create({
  carousel: { paddingVertical: spacing[2], backgroundColor: palette.white },
  slide: { padding: EDGE },
  picture: { width: '100%', aspectRatio: 52 / 21, borderRadius: radii.lg },
  androidCorners: { borderRadius: radii.sm },
})
