import { StyleSheet, View } from 'react-native'

import { ModalImageViewer } from '../../../../components/Shared/dialogs/ModalImageViewer'
import { useDisclosure } from '../../../../components/Shared/dialogs/useDisclosure'
import { Button } from '../../../../components/Shared/form/Button'
import { palette, spacing } from '../../../../components/Shared/tokens'
import { fetchImage } from '../../../../core/imageAddresses'
import { isEmptyObject } from '../../../../core/serverValues'
import { FirebaseAnalytics } from '../../../../engagement/analytics'
import { isTablet } from '../../../../platform/device'
import { useStrings } from '../../../../state/strings'
import { PromoCodeItemSnackbar } from '../../../promotions/PromoCodeItemSnackbar'
import { openPageAction } from '../../pageActions'
import type { PostDetailData } from '../postPage'
import { AutoRatioImage } from './AutoRatioImage'
import { PostProductList } from './PostProductList'

const CLOSE_UP = { width: 1040, height: 420 }

/**
 * The page of a post that is a single picture. Pressing the picture opens it over the whole screen.
 */
export function PostDetailImage({ post }: { post: PostDetailData }) {
  const viewer = useDisclosure()
  const { sizes, action } = post.image ?? {}
  return (
    <>
      <PostProductList
        post={post}
        rows={[]}
        hasWayUp={isEmptyObject(action)}
        header={
          <AutoRatioImage
            imageUri={fetchImage(isTablet(), sizes)}
            onPress={viewer.open}
            style={styles.picture}
          />
        }
      />
      <ModalImageViewer
        isOpen={viewer.isOpen}
        onPressBack={viewer.close}
        options={{
          imageUrls: [{ url: fetchImage(isTablet(), sizes, CLOSE_UP) }],
          onCancel: viewer.close,
        }}
      />
    </>
  )
}

/** The button of a picture post, and the promo code that the customer can collect there. */
export function PostImageFooter({ post }: { post: PostDetailData }) {
  const strings = useStrings()
  const { action } = post.image ?? {}
  if (isEmptyObject(action)) return null

  function goOn() {
    FirebaseAnalytics.logActivityByAction('submit_campiagn')
    openPageAction(action ?? undefined)
  }
  return (
    <View style={styles.footer}>
      {Boolean(post.promoCodeGuid) && <PromoCodeItemSnackbar post={post} />}
      <Button isMain label={action?.name || strings.seeMore} onPress={goOn} style={styles.button} />
    </View>
  )
}

const styles = StyleSheet.create({
  // On tablets, the width is limited so that the whole picture is visible.
  picture: { width: '100%', maxWidth: 550, alignSelf: 'center', marginTop: spacing[4] },
  button: { width: '100%', maxWidth: 550, alignSelf: 'center' },
  footer: {
    gap: spacing[3],
    padding: spacing[4],
    paddingTop: spacing[3],
    borderTopWidth: 1,
    borderTopColor: palette.separatedItem,
    backgroundColor: palette.white,
  },
})
