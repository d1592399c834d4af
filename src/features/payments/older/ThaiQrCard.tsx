import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { G, Path, Rect, Text } from 'react-native-svg'
import { toQR } from 'toqr'

import { fonts, palette } from '../../../components/Shared/tokens'
import type { ThaiQrCodePayment } from '../../../state/payments'
import { useStrings } from '../../../state/strings'

export const THAI_QR_CARD = { width: 360, height: 412 }

/** The blue of the Thai QR Payment logo. */
const MARK_BLUE = '#234064'
const QR_SIZE = 150
/**
 * The level of error correction: a quarter of the dots may be missing, which leaves room for the
 * logo in the middle.
 */
const LOSSY = 3

interface ThaiQrCardProps {
  payment: ThaiQrCodePayment
  ref: Ref<Svg>
}

/** The QR code card as a single SVG, so that it can be saved as one picture. */
export function ThaiQrCard({ payment, ref }: ThaiQrCardProps) {
  const { sGrandTotal } = useStrings()
  const { thai_qr_code_value = '', company_name, grand_totals } = payment
  const sum = String(grand_totals ?? '-')
  const label = ['Thai QR Payment', company_name, `${sGrandTotal} ${sum}`]
    .filter(Boolean)
    .join(', ')
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={label} style={styles.card}>
      <Svg ref={ref} width="100%" height="100%" viewBox="0 0 360 412">
        <Rect width={360} height={412} fill={palette.white} />
        <Rect x={10} y={10} width={340} height={84} fill={MARK_BLUE} />
        <G transform="translate(60 20)">
          <QrMark size={64} />
        </G>
        <Text {...bold} x={215} y={48} fontSize={22} fill={palette.white}>
          THAI QR
        </Text>
        <Text {...bold} x={215} y={76} fontSize={22} fill={palette.white}>
          PAYMENT
        </Text>
        <G transform="translate(105 110)">
          <Dots text={thai_qr_code_value} />
          <G transform="translate(61 61)">
            <QrMark size={28} />
          </G>
        </G>
        <Text {...regular} x={180} y={288} fontSize={16} fill={palette.gray[800]}>
          {company_name}
        </Text>
        <Path d="M30 306h300" stroke={palette.separatedItem} />
        <Text {...regular} x={10} y={342} fontSize={23} textAnchor="start" fill={palette.gray[800]}>
          {sGrandTotal}
        </Text>
        <Text {...bold} x={350} y={342} fontSize={23} textAnchor="end" fill={palette.primary}>
          {sum}
        </Text>
        <Rect x={10} y={362} width={340} height={40} fill={palette.gray[100]} />
        <Text {...regular} x={180} y={387} fontSize={14} fill={palette.gray[800]}>
          Accept all banks | รับเงินได้จากทุกธนาคาร
        </Text>
      </Svg>
    </View>
  )
}

const regular = { fontFamily: fonts.regular, textAnchor: 'middle' } as const
const bold = { fontFamily: fonts.bold, textAnchor: 'middle' } as const

function Dots({ text }: { text: string }) {
  const dots = toQR(text, LOSSY)
  const side = Math.sqrt(dots.length)
  const path = Array.from(dots, (isDark, place) =>
    isDark ? `M${place % side} ${Math.floor(place / side)}h1v1h-1z` : '',
  ).join('')
  return <Path d={path} transform={`scale(${QR_SIZE / side})`} fill={palette.black} />
}

/** A logo made of the three corner squares of a QR code, on white. */
function QrMark({ size }: { size: number }) {
  return (
    <G transform={`scale(${size / 16})`}>
      <Rect width={16} height={16} rx={2} fill={palette.white} />
      <Path d="M3 3h3v3H3zM10 3h3v3h-3zM3 10h3v3H3z" fill="none" stroke={MARK_BLUE} />
      <Path d="M9 9h2v2H9zM12 9h2v2h-2zM10.5 12h3v2h-3z" fill={MARK_BLUE} />
    </G>
  )
}

const styles = StyleSheet.create({
  card: { width: '100%', maxWidth: 360, aspectRatio: 360 / 412 },
})
