import { StyleSheet, type StyleProp, type TextStyle } from 'react-native'

import { numberWithCommaFormat } from '../../../core/money'
import { useStrings } from '../../../state/strings'
import { useSaid } from '../page/useSaid'
import { palette } from '../tokens'
import { BaseText } from './BaseText'

/** How many results there are, in words. The screen reader says them; undefined while loading. */
export function useResultCount(count: number | undefined) {
  const { found, item } = useStrings()
  const text = count === undefined ? '' : `${found} ${numberWithCommaFormat(count)} ${item}`
  useSaid(text)
  return text
}

interface ResultCountProps {
  count?: number
  style?: StyleProp<TextStyle>
}

export function ResultCount({ count, style }: ResultCountProps) {
  const text = useResultCount(count)
  return text !== '' && <BaseText style={[styles.count, style]}>{text}</BaseText>
}

const styles = StyleSheet.create({ count: { fontSize: 14, color: palette.gray[500] } })
