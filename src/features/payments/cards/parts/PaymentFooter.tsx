import { useIsFocused } from '@react-navigation/native'
import {
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { useDisclosure } from '../../../../components/Shared/dialogs/useDisclosure'
import { Button } from '../../../../components/Shared/form/Button'
import { Touchable } from '../../../../components/Shared/form/Touchable'
import { column } from '../../../../components/Shared/page/column'
import { useIsLowWindow } from '../../../../components/Shared/page/useIsLowWindow'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { Typography } from '../../../../components/Shared/text/Typography'
import { fonts, palette, radii, shadows, spacing } from '../../../../components/Shared/tokens'
import { numberWithFractionFormat, type Amount } from '../../../../core/money'
import { useHardwareBack } from '../../../../platform/hardwareBack'
import type { PaymentInvoice } from '../../../../state/payments'
import { useStrings } from '../../../../state/strings'

interface FooterProps {
  invoiceList?: readonly PaymentInvoice[]
  /** In baht, before credits are deducted. */
  total?: number
  cnUse?: number
  grandTotal?: Amount
  disabledButton?: boolean
  /** Why nothing can be paid; replaces the button. */
  notice?: string | false
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/** The amount to pay, its invoices when unfolded, and the button that pays. */
export function Footer({
  invoiceList = [],
  total = 0,
  cnUse = 0,
  grandTotal = 0,
  disabledButton = false,
  notice,
  onPress,
  style,
}: FooterProps) {
  const strings = useStrings()
  const { height } = useWindowDimensions()
  const isLow = useIsLowWindow()
  const { isOpen, open, close: fold } = useDisclosure()
  useHardwareBack(() => {
    fold()
    return true
  }, useIsFocused() && isOpen)
  const baht = (amount: Amount) => `${numberWithFractionFormat(amount) || '-'} ${strings.baht}`

  return (
    <>
      {isOpen && (
        <Touchable
          accessibilityLabel={strings.close}
          activeOpacity={1}
          onPress={fold}
          style={styles.backdrop}
        />
      )}
      <View style={[styles.footer, isOpen && styles.openFooter, style]}>
        <View style={styles.content}>
          {isOpen && (
            <Touchable
              accessibilityLabel={strings.paymentDetail}
              onPress={fold}
              style={styles.fold}
            >
              <Icon name="chevron-down" />
            </Touchable>
          )}
          {cnUse > 0 && (
            <>
              <Row label={strings.itemPriceTotal} amount={baht(total)} />
              <Row label={strings.credits} amount={`-${baht(cnUse)}`} amountStyle={styles.credit} />
            </>
          )}
          <View style={styles.row}>
            <Typography variant="h6">{strings.totalAmountToPaid}</Typography>
            <Typography style={styles.sum}>{baht(grandTotal)}</Typography>
          </View>
          {isOpen ? (
            <ScrollView style={!isLow && { maxHeight: height - 186 - spacing[48] }}>
              <PaymentInvoiceList items={invoiceList} />
            </ScrollView>
          ) : (
            <Touchable
              accessibilityState={{ expanded: false }}
              onPress={open}
              style={[styles.row, styles.unfold]}
            >
              <Typography variant="body2" style={styles.link}>
                {strings.paymentDetail}
              </Typography>
              <Icon name="chevron-down" size={20} color={palette.darkGreen} />
            </Touchable>
          )}
          {notice ? (
            <Typography align="center">{notice}</Typography>
          ) : (
            <Button
              label={strings.confirmPayment}
              isMain
              isDisable={disabledButton}
              onPress={onPress}
            />
          )}
        </View>
      </View>
    </>
  )
}

interface RowProps {
  label: string
  amount: string
  amountStyle?: { color: string }
}

const Row = ({ label, amount, amountStyle }: RowProps) => (
  <View style={styles.row}>
    <Typography variant="body2">{label}</Typography>
    <Typography variant="body2" style={amountStyle}>
      {amount}
    </Typography>
  </View>
)

const PaymentInvoiceList = ({ items }: { items: readonly PaymentInvoice[] }) => (
  <View style={styles.invoices}>
    {items.map((item) => (
      <PaymentInvoiceItem key={String(item.id)} item={item} />
    ))}
  </View>
)

function PaymentInvoiceItem({ item }: { item: PaymentInvoice }) {
  const strings = useStrings()
  return (
    <View style={[styles.row, styles.invoice]}>
      <Typography variant="body2">INV-{item.id}</Typography>
      <Typography variant="body2">
        {numberWithFractionFormat(item.grand_total) || '-'} {strings.baht}
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: palette.modalBackground },
  footer: {
    alignItems: 'center',
    padding: spacing[4],
    backgroundColor: palette.white,
    ...shadows[5],
    shadowOffset: { width: 0, height: -1 },
  },
  // As wide as the cards above, which have this margin in their column.
  content: { width: '100%', maxWidth: column.maxWidth - 2 * spacing[4], gap: spacing[2] },
  openFooter: { borderTopLeftRadius: radii['2xl'], borderTopRightRadius: radii['2xl'] },
  fold: {
    position: 'absolute',
    top: -spacing[20],
    right: 0,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.full,
    backgroundColor: palette.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  credit: { color: palette.warning },
  sum: { fontFamily: fonts.bold, fontSize: 20, color: palette.gray[800] },
  unfold: { minHeight: 44 },
  link: { color: palette.darkGreen },
  invoices: {
    paddingVertical: spacing[2],
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: palette.separatedItem,
  },
  invoice: { height: 26 },
})
