import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native'

import { useStrings } from '../../../state/strings'
import { palette } from '../tokens'

/** Turns while something is on its way, and says so to those who cannot see it. */
export function Spinner(props: ActivityIndicatorProps) {
  const { loading } = useStrings()
  return <ActivityIndicator color={palette.primary} accessibilityLabel={loading} {...props} />
}
