import { StyleSheet, type StyleProp, type TextStyle } from 'react-native'

import { numberWithCommaFormat } from '../../../core/money'
import { useStrings } from '../../../state/strings'
import { useSaid } from '../page/useSaid'
import { palette } from '../tokens'
import { BaseText } from './BaseText'

/**
 * Has the screen reader say how many results there are, and returns these words. Says nothing while
 * the count is unknown.
 */
export function useSaidCount(count: number | undefined) {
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
  const text = useSaidCount(count)
  return text !== '' && <BaseText style={[styles.count, style]}>{text}</BaseText>
}

const styles = StyleSheet.create({ count: { fontSize: 14, color: palette.gray[500] } })
