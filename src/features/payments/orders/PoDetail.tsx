import { View } from 'react-native'

import { BaseText } from '../../../components/Shared/text/BaseText'
import { useAppSelector } from '../../../state/store'

/** Older links still lead here; the order history has taken its place. */
export function PoDetail() {
  const isShown = useAppSelector(({ nav }) => nav.routeName === 'PoDetail')
  return (
    isShown && (
      <View>
        <BaseText>{' PoDetail '}</BaseText>
      </View>
    )
  )
}
