import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native'

import { useStrings } from '../../../state/strings'
import { palette } from '../tokens'

/** Shown while something is loading. Screen readers read it out. */
export function Spinner(props: ActivityIndicatorProps) {
  const { loading } = useStrings()
  return <ActivityIndicator color={palette.primary} accessibilityLabel={loading} {...props} />
}
