import { StyleSheet } from 'react-native'

import { Button } from '../../components/Shared/Button'
import { ContentLoading } from '../../components/Shared/ContentLoading'
import { EmptyContent } from '../../components/Shared/EmptyContent'
import { images } from '../../components/Shared/images'
import { ScreenContainer } from '../../components/Shared/ScreenContainer'
import { palette } from '../../components/Shared/tokens'
import { TopAppBar } from '../../components/Shared/TopAppBar'
import type { ScreenProps } from '../../core/routes'
import { useStrings } from '../../state/strings'
import { useOrderHistory } from './orders'
import { OrderHistoryEmpty } from './parts/OrderHistoryEmpty'
import { OrderHistoryList } from './parts/OrderHistoryList'

/** Everything that the customer has ordered, newest first. */
export function OrderHistory({ navigation }: ScreenProps<'OrderHistory'>) {
  const strings = useStrings()
  const history = useOrderHistory()

  return (
    <ScreenContainer
      disableScrollView
      safeViewEdge={sides}
      headerComponent={<TopAppBar navigation={navigation} />}
      style={styles.ground}
    >
      {history.status === 'loading' && <ContentLoading />}
      {history.status === 'failed' && (
        <EmptyContent label={strings.error} picture={images.information.notFound}>
          <Button label={strings.refresh} onPress={history.refresh} style={styles.refresh} />
        </EmptyContent>
      )}
      {history.status === 'empty' && (
        <OrderHistoryEmpty strings={strings} onButtonPress={() => navigation.navigate('Market')} />
      )}
      {history.status === 'ready' && (
        <OrderHistoryList
          data={history.orders}
          totalItems={history.orders.length}
          isLoadMore={history.isLoadingMore}
          onItemPress={(item) => navigation.navigate('OrderHistoryItemDetail', { item })}
          onReachEnd={history.loadMore}
          onRefresh={history.refresh}
        />
      )}
    </ScreenContainer>
  )
}

const sides = ['left', 'right'] as const

const styles = StyleSheet.create({
  ground: { backgroundColor: palette.background },
  refresh: { alignSelf: 'center', width: 180 },
})
