import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { InlineAlert } from './InlineAlert'

interface AddressListHeaderProps {
  /** An order is on its way: tells that its address cannot be changed. */
  hasActivePo?: boolean
  onCreateAddressPress?: () => void
  style?: StyleProp<ViewStyle>
}

export function AddressListHeader({
  hasActivePo,
  onCreateAddressPress,
  style,
}: AddressListHeaderProps) {
  const strings = useStrings()
  return (
    <View style={[styles.header, style]}>
      {hasActivePo && <InlineAlert>{strings.errors.hasActivePo}</InlineAlert>}
      <Touchable onPress={onCreateAddressPress} style={styles.button}>
        <Icon name="plus" size={20} color={palette.primary} />
        <Typography variant="title3" color="primary">
          {strings.addNew}
        </Typography>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  header: { gap: spacing[3] },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: spacing[1],
    minHeight: 44,
    paddingHorizontal: spacing[3],
    borderRadius: radii.md,
    backgroundColor: palette.primaryBackground,
  },
})
