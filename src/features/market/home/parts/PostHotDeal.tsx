import { StyleSheet, View, type ViewStyle } from 'react-native'

import { gradient } from '../../../../components/Shared/pictures/gradient'
import { images } from '../../../../components/Shared/pictures/images'
import {
  palette,
  radii,
  shadows,
  spacing,
  typographyTokens,
} from '../../../../components/Shared/tokens'
import { isEmptyObject } from '../../../../core/serverValues'
import { PostHotDealList } from './HotDealList'
import { PostFrame, type PostRendererProps } from './PostFrame'
import { PostHotDealHeader } from './PostHotDealHeader'

/** Two rows of deals on a warm background. */
export function PostHotDeal(props: PostRendererProps) {
  return <DealPanel {...props} look={hotDeal} />
}

/** One row of products on a white background. */
export function PostMini(props: PostRendererProps) {
  return <DealPanel {...props} look={mini} />
}

interface PanelLook {
  rows: number
  icon?: typeof images.icon.hotDeal
  panel: ViewStyle
  button?: ViewStyle
}

function DealPanel({
  look,
  post,
  onBrowseAllPress,
  ...list
}: PostRendererProps & { look: PanelLook }) {
  return (
    <PostFrame
      hideTitle
      post={post}
      onBrowseAllPress={onBrowseAllPress}
      style={[styles.panel, look.panel]}
    >
      {(items, onArrowPress) =>
        items.map(({ item: _item, ...item }) => (
          <View key={item.url} style={styles.item}>
            <PostHotDealHeader
              title={post.name}
              IconTitle={look.icon}
              showRightIcon={!isEmptyObject(post.action)}
              onArrowPress={onArrowPress}
              style={styles.header}
              styleButton={look.button}
              styleTitle={!look.icon && styles.plainTitle}
            />
            <PostHotDealList
              {...item}
              type={post.type}
              numColumns={look.rows}
              isViewVisible={list.isViewVisible}
              onItemPress={list.onItemPress}
              onSwiped={list.onSwiped}
              onViewedItemList={list.onViewedItemList}
            />
          </View>
        ))
      }
    </PostFrame>
  )
}

const styles = StyleSheet.create({
  panel: { marginHorizontal: spacing[4], borderRadius: radii.xl, ...shadows[11] },
  hotDealGround: gradient(
    `linear-gradient(135deg, ${palette.unbleachedSilk}, ${palette.bigFootFeet})`,
  ),
  miniGround: { backgroundColor: palette.white },
  item: { gap: spacing[2], paddingTop: spacing[3], paddingBottom: spacing[2.5] },
  header: { paddingHorizontal: spacing[3] },
  plainTitle: { fontSize: typographyTokens.fontSizes.md },
  greyButton: { backgroundColor: palette.gray[100] },
})

const hotDeal: PanelLook = { rows: 2, icon: images.icon.hotDeal, panel: styles.hotDealGround }
const mini: PanelLook = { rows: 1, panel: styles.miniGround, button: styles.greyButton }
