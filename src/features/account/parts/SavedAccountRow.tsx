import { StyleSheet, View } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import type { UserRecord } from '../../../state/auths'
import { useStrings } from '../../../state/strings'

interface SavedAccountRowProps {
  user: UserRecord
  /** True for the account that is signed in. It can be neither selected nor removed. */
  isActive: boolean
  isDisabled: boolean
  onPress: () => void
  onRemove: () => void
}

export function SavedAccountRow({
  user: { shop_name, email },
  isActive,
  isDisabled,
  onPress,
  onRemove,
}: SavedAccountRowProps) {
  const strings = useStrings()
  const name = shop_name || email
  return (
    <View style={[styles.card, isActive && styles.active]}>
      <Touchable
        accessibilityState={{ selected: isActive, disabled: isActive || isDisabled }}
        disabled={isActive || isDisabled}
        onPress={onPress}
        style={styles.account}
      >
        <Icon name="user" size={32} color={isActive ? palette.primary : palette.gray[500]} />
        <View style={styles.words}>
          <Typography variant="h6" numberOfLines={1} style={styles.name}>
            {name}
          </Typography>
          <Typography variant="body1" numberOfLines={1} style={styles.email}>
            {email}
          </Typography>
        </View>
      </Touchable>
      {isActive ? (
        <View
          accessible
          accessibilityRole="image"
          accessibilityLabel={strings.yourAccountActive}
          style={styles.sign}
        >
          <Icon name="check-circle" color={palette.primary} />
        </View>
      ) : (
        <Touchable
          accessibilityLabel={`${strings.deletemsg} ${name}`}
          disabled={isDisabled}
          onPress={onRemove}
          style={styles.sign}
        >
          <Icon name="x-circle" color={palette.gray[400]} />
        </Touchable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderColor: palette.separatedItem,
    borderRadius: radii.xl,
    backgroundColor: palette.white,
  },
  active: { borderColor: palette.primary },
  account: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    minHeight: 72,
    paddingLeft: spacing[3],
    paddingVertical: spacing[3],
  },
  words: { flex: 1 },
  name: { color: palette.gray[800] },
  email: { color: palette.gray[500] },
  sign: {
    width: 44,
    height: 44,
    marginHorizontal: spacing[2],
    alignItems: 'center',
    justifyContent: 'center',
  },
})
