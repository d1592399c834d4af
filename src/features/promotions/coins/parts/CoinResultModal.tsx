import { StyleSheet, View } from 'react-native'

import { CloseMark } from '../../../../components/Shared/dialogs/CloseMark'
import { DialogSurface } from '../../../../components/Shared/dialogs/DialogSurface'
import { Button } from '../../../../components/Shared/form/Button'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { imagesCDN } from '../../../../core/imageAddresses'
import { isTablet } from '../../../../platform/device'
import { type Strings, fillText } from '../../../../strings/texts'

export interface CoinModalData {
  type: 'opt_in' | 'reward_success' | 'reward_fail' | ''
  imageUri: string
  title: string
  description: string
  buttonLabel: string
  isVisible: boolean
}

export const initialModalObject: CoinModalData = {
  type: '',
  imageUri: '',
  title: '',
  description: '',
  buttonLabel: '',
  isVisible: false,
}

export const joined = ({ coinModalOptIn, close }: Strings): CoinModalData => ({
  type: 'opt_in',
  imageUri: imagesCDN.coin.optIn,
  ...coinModalOptIn,
  buttonLabel: close,
  isVisible: true,
})

export const rewarded = (
  { coinModalRewardSuccess: { title, description }, ok }: Strings,
  { coins, ratio }: { coins: number; ratio: number },
): CoinModalData => ({
  type: 'reward_success',
  imageUri: imagesCDN.coin.rewardSuccess,
  title: fillText(title, { values: coins }),
  description: fillText(description, { values: coins * ratio }),
  buttonLabel: ok,
  isVisible: true,
})

export const notRewarded = ({ coinModalRewardFail, close }: Strings): CoinModalData => ({
  type: 'reward_fail',
  imageUri: '',
  ...coinModalRewardFail,
  buttonLabel: close,
  isVisible: true,
})

interface CoinResultModalProps {
  data?: CoinModalData
  onClosePress?: () => void
}

/** Shows the result of joining the campaign or claiming the coins. */
export function CoinResultModal({
  data = initialModalObject,
  onClosePress = () => {},
}: CoinResultModalProps) {
  return (
    <DialogSurface isVisible={data.isVisible} onDismiss={onClosePress}>
      <View accessibilityViewIsModal style={[styles.card, isTablet() && styles.tabletCard]}>
        {data.imageUri !== '' && (
          <>
            <CloseMark size={28} onPress={onClosePress} style={styles.close} />
            <RemoteImage uri={data.imageUri} style={styles.picture} />
          </>
        )}
        <Typography variant="strong" align="center" accessibilityRole="header" style={styles.title}>
          {data.title}
        </Typography>
        <Typography variant="body2" align="center" style={styles.description}>
          {data.description}
        </Typography>
        <Button isMain label={data.buttonLabel} onPress={onClosePress} style={styles.button} />
      </View>
    </DialogSurface>
  )
}

const styles = StyleSheet.create({
  card: {
    width: '96%',
    maxHeight: '96%',
    alignItems: 'center',
    padding: spacing[4],
    borderRadius: radii['2xl'],
    backgroundColor: palette.white,
  },
  tabletCard: { width: '52%' },
  close: { alignSelf: 'flex-end' },
  picture: { flexShrink: 1, width: '100%', height: 245 },
  title: { marginTop: spacing[4], fontSize: 18, color: palette.gray[800] },
  description: { marginTop: spacing[2], color: palette.gray[500] },
  button: { width: '100%', marginTop: spacing[6] },
})
