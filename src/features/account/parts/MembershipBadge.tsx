import { StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'

import { BaseText } from '../../../components/Shared/text/BaseText'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'

export const MembershipBadge = () => (
  <View style={styles.badge}>
    <Svg width={12} height={12} viewBox="0 0 24 24" aria-hidden>
      <Path
        d="M12 1.5l3.2 6.9 7.5.9-5.5 5.2 1.4 7.4L12 18.2l-6.6 3.7 1.4-7.4L1.3 9.3l7.5-.9z"
        fill={palette.primary}
      />
    </Svg>
    <BaseText style={styles.word}>MEMBER</BaseText>
  </View>
)

const styles = StyleSheet.create({
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: spacing[1],
    minWidth: 71,
    height: 20,
    paddingHorizontal: spacing[1],
    borderRadius: radii.sm,
    backgroundColor: palette.greySclae,
  },
  word: { fontFamily: fonts.bold, fontSize: 10, color: palette.darkGreen },
})
