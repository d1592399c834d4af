import { StyleSheet, View } from 'react-native'

import { Button } from '../../../../components/Shared/form/Button'
import { gradient } from '../../../../components/Shared/pictures/gradient'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, shadows, spacing } from '../../../../components/Shared/tokens'
import { useStrings } from '../../../../state/strings'
import { BrandLogo } from '../../home/BrandLogo'
import { openPageAction } from '../../pageActions'
import { PostType } from '../../postTypes'
import { postCartTracking, type PostDetailData } from '../postPage'
import { PostBanners } from './PostBanners'
import { PostDetailSkuFilter, useNarrowedSkus } from './PostDetailSkuFilter'
import { PostProductList, type PostRow } from './PostProductList'

const none: never[] = []

/** The page of a brand: its highlighted products first, then the others. */
export function PostDetailBrand({ post }: { post: PostDetailData }) {
  const strings = useStrings()
  const { brand, banners, categories, highlightSkus = none, skus = none } = post
  const all = [...highlightSkus, ...skus]
  const { shown, isFiltering, filter } = useNarrowedSkus(all)
  const popular = shown.filter((sku) => highlightSkus.includes(sku))
  const others = shown.filter((sku) => !highlightSkus.includes(sku))

  const rows: PostRow[] = []
  if (popular.length > 0) {
    rows.push(
      { kind: 'heading', title: strings.popularProducts },
      ...popular.map((sku): PostRow => ({ kind: 'premium', sku })),
      { kind: 'more', button: <MoreButton action={post.action} /> },
    )
  }
  if (others.length > 0) {
    rows.push(
      { kind: 'heading', title: strings.otherProducts },
      ...others.map((sku): PostRow => ({ kind: 'product', sku })),
    )
  }

  return (
    <View style={styles.page}>
      <BrandHeader label={brand?.title} imageSrc={brand?.thumbnail} />
      <PostProductList
        post={post}
        rows={rows}
        header={
          <>
            <PostBanners isWide banners={banners} />
            {all.length > 0 && (
              <PostDetailSkuFilter
                {...filter}
                categoryItems={categories}
                postType={PostType.POST_BRAND}
              />
            )}
          </>
        }
        AddToCartProps={postCartTracking(post)}
        isFiltering={isFiltering}
        isNothingFound
      />
    </View>
  )
}

/** The brand's logo and name. They stay at the top while the page scrolls. */
function BrandHeader({ label, imageSrc }: { label?: string; imageSrc?: string }) {
  return (
    <View style={styles.brand}>
      <BrandLogo uri={imageSrc} width={64} />
      <Typography variant="h4" style={styles.brandName}>
        {label}
      </Typography>
    </View>
  )
}

function MoreButton({ action }: Pick<PostDetailData, 'action'>) {
  const strings = useStrings()
  const label = action?.name || strings.otherPopularProducts
  return (
    <Button
      label={label}
      onPress={() => openPageAction(action ?? undefined)}
      style={styles.more}
      renderContent={() => (
        <>
          <Typography variant="title3" style={styles.moreLabel}>
            {label}
          </Typography>
          <Icon name="chevron-right" size={20} color={palette.sideCar} />
        </>
      )}
    />
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  brand: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    zIndex: 1,
    paddingHorizontal: spacing[4],
    paddingVertical: spacing[2],
    backgroundColor: palette.white,
    ...shadows[1],
  },
  brandName: { flex: 1, color: palette.gray[800] },
  more: {
    flexDirection: 'row',
    gap: spacing[2],
    marginHorizontal: spacing[1.5],
    minHeight: 64,
    borderRadius: radii.md,
    ...gradient(`linear-gradient(135deg, ${palette.bush}, ${palette.fadedJade})`),
  },
  moreLabel: { flexShrink: 1, color: palette.sideCar },
})
