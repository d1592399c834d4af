import { StyleSheet, View } from 'react-native'

import { ContentLoading } from '../../../components/Shared/page/ContentLoading'
import { deviceOs } from '../../../platform/device'

interface ProductListFooterProps {
  isLoadingMore: boolean
  /** The server has products that are not in the list yet. */
  hasMore: boolean
}

/** The end of a product list that grows page by page. */
export function ProductListFooter({ isLoadingMore, hasMore }: ProductListFooterProps) {
  if (isLoadingMore) return <SearchResultFooter />
  return hasMore ? <View style={{ height: deviceOs() === 'ios' ? 10 : 22 }} /> : null
}

const SearchResultFooter = () => (
  <View style={styles.loading}>
    <ContentLoading disableContainer />
  </View>
)

const styles = StyleSheet.create({ loading: { paddingVertical: 6 } })
