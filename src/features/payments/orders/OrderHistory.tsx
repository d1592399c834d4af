import { StyleSheet } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { ContentLoading } from '../../../components/Shared/page/ContentLoading'
import { EmptyContent } from '../../../components/Shared/page/EmptyContent'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { TopAppBar } from '../../../components/Shared/page/TopAppBar'
import { images } from '../../../components/Shared/pictures/images'
import { palette } from '../../../components/Shared/tokens'
import type { ScreenProps } from '../../../core/routes'
import { useIsSignedIn } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { useOrderHistory } from './orders'
import { OrderHistoryEmpty } from './parts/OrderHistoryEmpty'
import { OrderHistoryList } from './parts/OrderHistoryList'

type OrderHistoryProps = Pick<ScreenProps<'OrderHistory'>, 'navigation'>

/** The customer's orders, newest first. A guest is asked to sign in. */
export function OrderHistory({
  navigation,
  route,
}: OrderHistoryProps & Pick<ScreenProps<'OrderHistory'>, 'route'>) {
  const isSignedIn = useIsSignedIn()
  return (
    <ScreenContainer
      disableScrollView
      safeViewEdge={sides}
      headerComponent={<TopAppBar navigation={navigation} />}
      style={styles.ground}
    >
      {isSignedIn ? (
        <Orders key={route.params.date} navigation={navigation} />
      ) : (
        <SignInFirst navigation={navigation} />
      )}
    </ScreenContainer>
  )
}

function SignInFirst({ navigation }: OrderHistoryProps) {
  const strings = useStrings()
  return (
    <EmptyContent label={strings.signInToSeeOrders} picture={images.cart.empty}>
      <Button isMain label={strings.login} onPress={() => navigation.navigate('Login')} />
    </EmptyContent>
  )
}

function Orders({ navigation }: OrderHistoryProps) {
  const strings = useStrings()
  const history = useOrderHistory()
  return (
    <>
      {history.status === 'loading' && <ContentLoading />}
      {history.status === 'failed' && (
        <EmptyContent label={strings.error} picture={images.information.notFound}>
          <Button label={strings.refresh} onPress={history.refresh} style={styles.refresh} />
        </EmptyContent>
      )}
      {history.status === 'empty' && (
        <OrderHistoryEmpty onButtonPress={() => navigation.navigate('Market')} />
      )}
      {history.status === 'ready' && (
        <OrderHistoryList
          data={history.items}
          totalItems={history.items.length}
          isLoadMore={history.isLoadingMore}
          onItemPress={(item) => navigation.navigate('OrderHistoryItemDetail', { item })}
          onReachEnd={history.loadMore}
          loadAgain={history.loadAgain}
          onRefresh={history.refresh}
        />
      )}
    </>
  )
}

const sides = ['left', 'right'] as const

const styles = StyleSheet.create({
  ground: { backgroundColor: palette.background },
  refresh: { alignSelf: 'center', width: 180 },
})
