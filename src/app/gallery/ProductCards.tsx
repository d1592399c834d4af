import { StyleSheet, View } from 'react-native'

import { spacing } from '../../components/Shared/tokens'
import { CDN_CLOUD_NAME, CDN_DELIVERY_HOST } from '../../core/config'
import { ProductCard } from '../../features/catalogue/ProductCard'
import type { Sku } from '../../features/product/sku'
import { AsCustomer } from './AsCustomer'
import { Panel } from './Panel'

const picture = (name: string) => [
  {
    src: `${CDN_DELIVERY_HOST}/${CDN_CLOUD_NAME}/image/upload/v1666067385/oms/products/${name}.png`,
  },
]

const tomatoes: Sku = {
  guid: 'gallery-tomatoes',
  sellerSkuID: 'gallery-tomatoes',
  name: 'มะเขือเทศเนื้อ เบอร์ใหญ่',
  sellingSize: 'ถุง 1 กก.',
  images: picture('tomato'),
  sellingPrice: { price: 38, currencyCode: 'THB', type: 'PUBLIC' },
  category: { slug: 'vegetables' },
}

const shrimps: Sku = {
  guid: 'gallery-shrimps',
  sellerSkuID: 'gallery-shrimps',
  name: 'กุ้งขาวแกะเปลือก ไว้หาง 41/50',
  sellingSize: 'แพ็ก 1 กก.',
  images: picture('shrimp'),
  sellingPrice: {
    price: 259,
    originalPrice: 289,
    currencyCode: 'THB',
    type: 'DISCOUNT',
    discount: { type: 'BAHT', amount: 30 },
  },
  category: { slug: 'seafood' },
  labels: [{ name: 'PREMIUM' }, { name: 'PROMOTION' }],
}

const eggplants: Sku = {
  ...tomatoes,
  guid: 'gallery-eggplants',
  sellerSkuID: 'gallery-eggplants',
  name: 'มะเขือม่วงก้านเขียว',
  images: picture('eggplant'),
  remainingAmount: 0,
}

export function ProductCards() {
  return (
    <Panel title="Product card">
      <AsCustomer user={{ user_id: 1, email: 'krua.rimklong@example.com', is_end_user: false }}>
        <View style={styles.cards}>
          {[tomatoes, shrimps, eggplants].map((product) => (
            <ProductCard key={product.guid} product={product} style={styles.card} />
          ))}
        </View>
      </AsCustomer>
    </Panel>
  )
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing[3] },
  card: { width: '47%' },
})
