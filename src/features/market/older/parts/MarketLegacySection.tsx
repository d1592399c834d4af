import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { BannerCarousel } from '../../../../components/Shared/lists/BannerCarousel'
import { ShortList } from '../../../../components/Shared/lists/ShortList'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../../components/Shared/tokens'
import { listOf } from '../../../../core/lists'
import { handleOpenUrl } from '../../../../core/openUrl'
import type { ScreenNavigation } from '../../../../core/routes'
import { Alert } from '../../../../platform/alert'
import { deviceOs, isTablet } from '../../../../platform/device'
import type { PageSection, SectionBanner } from '../../../../state/page'
import { useAppSelector } from '../../../../state/store'
import { useStrings } from '../../../../state/strings'
import { pageFromApp } from '../../webPages/pageFromApp'
import { CampaignProductRow } from './CampaignProductRow'
import { ItemBrandCard } from './ItemBrandCard'
import { MeasuredImage } from './MeasuredImage'

interface MarketLegacySectionProps {
  section: PageSection
  navigation: Pick<ScreenNavigation, 'navigate'>
}

const pictureOf = ({ src_ipad, src_mobile }: SectionBanner) =>
  (isTablet() ? src_ipad : src_mobile) ?? ''

/** One section of the older market page. A section of an unknown type is not drawn. */
export function MarketLegacySection(props: MarketLegacySectionProps) {
  switch (props.section.section_type) {
    case 'BannerSlide':
      return <BannerSlides {...props} />
    case 'BannerImage':
      return <BannerImage {...props} />
    case 'Category':
      return <CategoryRow {...props} />
    case 'CampaignItems':
      return <CampaignItems {...props} />
    case 'Brand':
      return <BrandRow {...props} />
    case 'Promotion':
      return <PromotionGrid {...props} />
    default:
      return null
  }
}

function openBanner(
  banner: SectionBanner,
  { section: { title = '' }, navigation }: MarketLegacySectionProps,
) {
  switch (banner.link_type) {
    case 'Normal':
      return navigation.navigate('MarketSectionListItem', { item: { ...banner } })
    case 'WebView':
      return navigation.navigate('WebView', { uri: pageFromApp(banner.link), title })
    case 'External':
      return void handleOpenUrl(banner.link)
    default:
      Alert.alert('Error')
  }
}

function BannerSlides(props: MarketLegacySectionProps) {
  const { width } = useWindowDimensions()
  return (
    <BannerCarousel
      items={listOf(props.section.slide_section)}
      itemWidth={width - 32}
      renderItem={(banner) => (
        <BannerDoor banner={banner} onPress={() => openBanner(banner, props)}>
          <RemoteImage
            uri={pictureOf(banner)}
            style={[styles.slide, deviceOs() === 'android' && styles.androidSlide]}
          />
        </BannerDoor>
      )}
    />
  )
}

function BannerImage(props: MarketLegacySectionProps) {
  const { title = '', banner_image_section: banner } = props.section
  if (!banner) return null
  return (
    <View style={styles.section}>
      <SectionHeading title={title} />
      <BannerDoor banner={banner} onPress={() => openBanner(banner, props)}>
        <MeasuredImage uri={pictureOf(banner)} />
      </BannerDoor>
    </View>
  )
}

function CategoryRow({ section, navigation }: MarketLegacySectionProps) {
  return (
    <ShortList
      items={listOf(section.category_section)}
      contentContainerStyle={styles.row}
      renderItem={(category) => (
        <Touchable
          onPress={() => navigation.navigate('MarketCategoryListItem', { item: { ...category } })}
          style={styles.category}
        >
          <RemoteImage uri={category.image_square_url} style={styles.categoryPicture} />
          <Typography variant="title3" numberOfLines={2} style={styles.categoryName}>
            {category.product_category_name}
          </Typography>
        </Touchable>
      )}
    />
  )
}

function CampaignItems({ section, navigation }: MarketLegacySectionProps) {
  const { title = '', campaign_item_section: campaign } = section
  if (!campaign) return null
  return (
    <View>
      <SectionHeading
        title={title}
        onPress={() => navigation.navigate('MarketSectionListItem', { item: { ...campaign } })}
      />
      <CampaignProductRow campaignId={campaign.campaign_id} navigation={navigation} />
    </View>
  )
}

/** The brands. Households see the recipes above them. */
function BrandRow({ section, navigation }: MarketLegacySectionProps) {
  const { title = '' } = section
  const brands = listOf(section.brand_section)
  return (
    <View>
      <RecipeRow navigation={navigation} />
      <SectionHeading title={title} />
      <ShortList
        items={brands}
        contentContainerStyle={styles.row}
        renderItem={(brand) => (
          <Touchable
            accessibilityLabel={brand.campaign_name}
            onPress={() =>
              navigation.navigate('MarketSectionListItem', {
                item: { ...brand, title, brandSection: brands },
              })
            }
          >
            <ItemBrandCard item={brand} />
          </Touchable>
        )}
      />
    </View>
  )
}

function PromotionGrid({ section, navigation }: MarketLegacySectionProps) {
  return (
    <View>
      <SectionHeading title={section.title ?? ''} />
      <View style={styles.grid}>
        {listOf(section.promotion_section).map((banner) => (
          <View key={`list-promotion-section-${banner.banner_id}`} style={styles.promotion}>
            <BannerDoor
              banner={banner}
              onPress={() => navigation.navigate('MarketSectionListItem', { item: { ...banner } })}
            >
              <MeasuredImage uri={pictureOf(banner)} />
            </BannerDoor>
          </View>
        ))}
      </View>
    </View>
  )
}

interface BannerDoorProps {
  banner: SectionBanner
  onPress: () => void
  children: ReactNode
}

function BannerDoor({ banner, onPress, children }: BannerDoorProps) {
  return (
    <Touchable
      accessibilityLabel={banner.campaign_name}
      disabled={!banner.can_click}
      onPress={onPress}
    >
      {children}
    </Touchable>
  )
}

function RecipeRow({ navigation }: Pick<MarketLegacySectionProps, 'navigation'>) {
  const strings = useStrings()
  const isEndUser = useAppSelector(({ auths }) => auths.authModel.data.is_end_user)
  const model = useAppSelector(({ marketPlace }) => marketPlace.getAllRecipeModel)
  const recipes = listOf(model?.data?.campaign_category)
  if (!isEndUser || recipes.length === 0) return null
  return (
    <View>
      <SectionHeading title={strings.recipe} />
      <ShortList
        items={recipes}
        contentContainerStyle={styles.row}
        renderItem={(recipe) => (
          <Touchable
            onPress={() => navigation.navigate('MarketRecipeDetails', { item: { ...recipe } })}
            style={styles.recipe}
          >
            <RemoteImage uri={recipe.image_square_url} style={styles.recipePicture} />
            <Typography variant="title3" numberOfLines={2}>
              {recipe.campaign_name}
            </Typography>
          </Touchable>
        )}
      />
    </View>
  )
}

function SectionHeading({ title, onPress }: { title: string; onPress?: () => void }) {
  const strings = useStrings()
  return (
    <View style={styles.heading}>
      <Typography accessibilityRole="header" numberOfLines={2} style={styles.title}>
        {title}
      </Typography>
      {onPress && (
        <Touchable
          accessibilityLabel={[strings.seeAll, title].join(' ')}
          onPress={onPress}
          style={styles.arrow}
        >
          <Icon name="chevron-right" />
        </Touchable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: spacing[4] },
  slide: { width: '100%', aspectRatio: 52 / 21, borderRadius: radii.lg },
  androidSlide: { borderRadius: radii.sm },
  row: { gap: spacing[3], paddingHorizontal: spacing[4] },
  category: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    height: 80,
    maxWidth: 200,
    paddingHorizontal: spacing[2],
    borderWidth: 1,
    borderColor: palette.separatedItem,
    borderRadius: radii.xl,
    backgroundColor: palette.white,
  },
  categoryPicture: { width: 64, height: 64 },
  categoryName: { flexShrink: 1, color: palette.gray[800] },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing[3], paddingHorizontal: spacing[4] },
  promotion: { flexGrow: 1, flexBasis: 320, maxWidth: 480 },
  recipe: { width: 160, gap: spacing[1] },
  recipePicture: { width: 160, height: 160, borderRadius: radii.lg },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: spacing[4],
  },
  title: { flex: 1, fontFamily: fonts.bold, fontSize: 18, color: palette.gray[800] },
  arrow: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
})
