import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { CautionBox } from '../../../components/Shared/notices/CautionBox'
import { Shimmer } from '../../../components/Shared/page/Shimmer'
import { useSaid } from '../../../components/Shared/page/useSaid'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { CollapseActionType } from '../../../engagement/payloads'
import { useStrings } from '../../../state/strings'
import { fillText } from '../../../strings/texts'
import { FreeSkuList } from '../../cart/FreeSkuList'
import type { FreeSku } from '../../product/promotions'
import type { CheckoutSku } from '../checkoutRecords'
import { OrderSummaryTypes } from '../deliveryChoices'
import { CollapseView } from './CollapseView'
import { OrderSummaryItem } from './OrderSummaryItem'

interface SectionOrderSummaryProps {
  type: OrderSummaryTypes
  itemList?: CheckoutSku[]
  freeSkusList?: FreeSku[]
  isLoading?: boolean
  isError?: boolean
}

/**
 * The products of one delivery: either those that can be delivered in the chosen slot, or those
 * that cannot.
 */
export function SectionOrderSummary({
  type,
  itemList = [],
  freeSkusList = [],
  isLoading = false,
  isError = false,
}: SectionOrderSummaryProps) {
  const strings = useStrings()
  // Kept here, since the list is gone while the cart is validated again.
  const [isCollapsed, setIsCollapsed] = useState(true)
  useSaid(isError ? strings.error : '')
  if (isLoading) {
    return (
      <View style={[styles.section, styles.loading]}>
        <Shimmer style={styles.loader} />
      </View>
    )
  }
  if (isError) {
    // There is no "Try again" button here: pressing the chosen slot loads this section again.
    return (
      <View style={[styles.section, styles.error]}>
        <Image
          source={images.information.notFound}
          accessibilityRole="image"
          accessibilityLabel={strings.error}
          style={styles.picture}
        />
      </View>
    )
  }
  if (itemList.length === 0) return null
  return (
    <View style={styles.section}>
      {type === OrderSummaryTypes.VALID ? (
        <OrderSummaryValidList
          skus={itemList}
          freeSkus={freeSkusList}
          isCollapsed={isCollapsed}
          setIsCollapsed={setIsCollapsed}
        />
      ) : (
        <OrderSummaryInvalidList skus={itemList} />
      )}
    </View>
  )
}

interface ValidListProps {
  skus: CheckoutSku[]
  freeSkus: FreeSku[]
  isCollapsed: boolean
  setIsCollapsed: (isCollapsed: boolean) => void
}

function OrderSummaryValidList({ skus, freeSkus, isCollapsed, setIsCollapsed }: ValidListProps) {
  const strings = useStrings()
  return (
    <CollapseView
      isCollapsed={isCollapsed}
      disableCollapse={skus.length < 2}
      onCollapsePress={(wasCollapsed) => {
        setIsCollapsed(!wasCollapsed)
        const action = wasCollapsed ? CollapseActionType.open : CollapseActionType.close
        FirebaseAnalytics.logSelectExpandDetail({ action })
      }}
    >
      <Typography variant="h6" accessibilityRole="header" style={styles.heading}>
        {fillText(strings.ableToDeliveryProduct, { value: skus.length })}
      </Typography>
      <OrderSummaryList skus={skus} type="VALID" />
      {freeSkus.length > 0 && <FreeSkuList freeSkuList={freeSkus} fromPage="OrderSummary" />}
    </CollapseView>
  )
}

function OrderSummaryInvalidList({ skus }: { skus: CheckoutSku[] }) {
  const { unableToDeliveryProduct, items } = useStrings()
  return (
    <>
      <CautionBox
        type="ERROR"
        imageSource={images.icon.information}
        disableBackgroundColor
        label={`${unableToDeliveryProduct} ${skus.length} ${items}`}
        labelStyle={styles.undeliverable}
        style={styles.caution}
      />
      <OrderSummaryList skus={skus} type="INVALID" />
    </>
  )
}

/** Draws all rows without a list, since the screen itself scrolls. */
function OrderSummaryList({ skus, type }: { skus: CheckoutSku[]; type: OrderSummaryTypes }) {
  return (
    <View style={styles.list}>
      {skus.map((sku, index) => (
        <View key={sku.guid}>
          {index > 0 && <View style={separators[type]} />}
          <OrderSummaryItem item={sku} />
        </View>
      ))}
    </View>
  )
}

const separators = StyleSheet.create({
  VALID: { height: 1, marginHorizontal: spacing[2], backgroundColor: palette.separatedItem },
  INVALID: { height: 4 },
})

const styles = StyleSheet.create({
  section: { backgroundColor: palette.white },
  loading: { padding: spacing[4] },
  loader: { height: 100, borderRadius: radii.md },
  error: { alignItems: 'center', padding: spacing[4] },
  picture: { width: 300, height: 300, resizeMode: 'contain' },
  heading: { paddingTop: spacing[3], paddingHorizontal: spacing[4], color: palette.gray[800] },
  list: { paddingVertical: spacing[1], paddingHorizontal: spacing[4] },
  caution: { marginTop: spacing[2], marginHorizontal: spacing[1.5] },
  undeliverable: { fontFamily: fonts.bold, fontSize: 16 },
})
