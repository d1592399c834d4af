import { StyleSheet, View } from 'react-native'

import { DialogSurface } from '../../../../components/Shared/dialogs/DialogSurface'
import { DropdownAlert } from '../../../../components/Shared/dialogs/DropdownAlert'
import { Button } from '../../../../components/Shared/form/Button'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { getMasterRedeemPointsAction } from '../../../../state/grading'
import { get_privilege, privilegeCompleteDiscountModal } from '../../../../state/privilege'
import { useAppDispatch, useAppSelector } from '../../../../state/store'
import { useStrings } from '../../../../state/strings'
import { userAuthAction } from '../../../../state/users'

/** Closes the result and loads the rewards and points again, which may have changed. */
function useCloseResult() {
  const dispatch = useAppDispatch()
  return () => {
    dispatch(privilegeCompleteDiscountModal(false, true))
    dispatch(userAuthAction())
    dispatch(getMasterRedeemPointsAction({}))
  }
}

export function RedeemSuccessModal() {
  const { switchOk2 } = useStrings()
  const { isVisible, isSuccess, title, msg } = useAppSelector(get_privilege).discountCompleteModal
  const close = useCloseResult()
  return (
    <DialogSurface isVisible={isVisible && isSuccess} onDismiss={close}>
      <View accessibilityViewIsModal style={styles.card}>
        <View style={styles.message}>
          <Icon name="gift" size={64} color={palette.primary} />
          <Typography variant="h5" color="primary" align="center" numberOfLines={2}>
            {msg}
          </Typography>
          <Typography variant="body2" align="center" numberOfLines={2} style={styles.text}>
            {title}
          </Typography>
        </View>
        <Button isMain label={switchOk2} onPress={close} style={styles.button} />
      </View>
    </DialogSurface>
  )
}

export function RedeemErrorAlert() {
  const { isVisible, isSuccess, title } = useAppSelector(get_privilege).discountCompleteModal
  const close = useCloseResult()
  if (!isVisible || isSuccess) return null
  return <DropdownAlert notice={{ type: 'error', title: '', message: title }} onClose={close} />
}

const styles = StyleSheet.create({
  card: {
    width: 250,
    minHeight: 260,
    overflow: 'hidden',
    borderRadius: radii['2xl'],
    backgroundColor: palette.white,
  },
  message: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[2],
    padding: spacing[4],
  },
  text: { color: palette.gray[500] },
  button: { borderRadius: 0 },
})
