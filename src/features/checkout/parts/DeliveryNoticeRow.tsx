import { StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'

import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'

interface DeliveryNoticeRowProps {
  icon: 'truck' | 'receipt'
  message: string
}

/** A notice about the chosen delivery date. */
export function DeliveryNoticeRow({ icon, message }: DeliveryNoticeRowProps) {
  return (
    <View style={styles.row}>
      {icon === 'truck' ? (
        <Icon name="truck" size={18} color={palette.indigoBlue} />
      ) : (
        <ReceiptIcon />
      )}
      <Typography variant="caption1" style={styles.message}>
        {message}
      </Typography>
    </View>
  )
}

function ReceiptIcon() {
  return (
    <Svg width={20} height={20} viewBox="0 0 24 24" fill="none" aria-hidden>
      <Path
        d="M5 3h14v18l-2.3-1.6L14.3 21 12 19.4 9.7 21l-2.4-1.6L5 21zM8.5 8h7M8.5 11.5h7M8.5 15h4"
        stroke={palette.indigoBlue}
        strokeWidth={1.8}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    marginHorizontal: spacing[4],
    padding: spacing[2],
    borderRadius: radii.sm,
    backgroundColor: palette.infoBackground,
  },
  message: { flex: 1, color: palette.indigoBlue },
})
