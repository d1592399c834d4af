import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { EN_PRIVACY_WEBVIEW, TH_PRIVACY_WEBVIEW } from '../../../core/config'
import { ConsentType } from '../../../core/customer'
import { useLanguage, useStrings } from '../../../state/strings'
import type { BenefitEntry } from './consentStore'

export const Header = ({ title, onBackPress }: { title: string; onBackPress: () => void }) => (
  <ScreenHeader centerComponent={{ text: title }} onLeftComponentPress={onBackPress} />
)

/** The heading of the consent question on a screen. */
export function HeaderNormal() {
  const strings = useStrings()
  return (
    <View style={styles.headerNormal}>
      <Image
        source={images.signUp.orderFood}
        resizeMode="contain"
        accessible={false}
        style={styles.orderFood}
      />
      <Typography variant="h5" align="center" accessibilityRole="header" style={styles.title}>
        {strings.forBetterExperience}
      </Typography>
    </View>
  )
}

/** The heading of the consent question in the dialog. */
export function HeaderModal() {
  const strings = useStrings()
  return (
    <View style={styles.headerModal}>
      <Typography
        variant="h5"
        accessibilityRole="header"
        style={[styles.title, styles.headerModalText]}
      >
        {strings.forBetterExperience}
      </Typography>
      <Image
        source={images.general.joinPromotion}
        resizeMode="contain"
        accessible={false}
        style={styles.joinPromotion}
      />
    </View>
  )
}

interface ConsentContentProps {
  /** Called with the address of the privacy policy in the customer's language. */
  onMoreDetailsPress: (address: string) => void
  style?: StyleProp<ViewStyle>
}

export function ConsentContent({ onMoreDetailsPress, style }: ConsentContentProps) {
  const strings = useStrings()
  const privacyPolicy = useLanguage() === 'th' ? TH_PRIVACY_WEBVIEW : EN_PRIVACY_WEBVIEW
  return (
    <View style={style}>
      <Typography variant="body2" style={styles.text}>
        {`${strings.forMarketingPurpose1} `}
        <Typography
          variant="body2"
          accessibilityRole="link"
          onPress={() => onMoreDetailsPress(privacyPolicy)}
          style={styles.link}
        >
          {strings.clickForDetails}
        </Typography>
      </Typography>
    </View>
  )
}

interface BenefitListProps {
  benefitList: readonly BenefitEntry[]
  style?: StyleProp<ViewStyle>
}

export const BenefitList = ({ benefitList, style }: BenefitListProps) => (
  <View style={[styles.benefits, style]}>
    {benefitList.map((benefit) => (
      <BenefitItem key={benefit.label} {...benefit} />
    ))}
  </View>
)

export const BenefitItem = ({ label, imgSrc }: BenefitEntry) => (
  <View style={styles.benefit}>
    <Image source={imgSrc} resizeMode="contain" accessible={false} style={styles.benefitPicture} />
    <Typography variant="body2" style={styles.benefitText}>
      {label}
    </Typography>
  </View>
)

interface FooterProps {
  onPress: (answer: ConsentType) => void
  style?: StyleProp<ViewStyle>
}

export function Footer({ onPress, style }: FooterProps) {
  const strings = useStrings()
  return (
    <View style={[styles.footer, style]}>
      <Button
        isMain
        variant="gray"
        label={strings.button.decline}
        style={styles.answer}
        onPress={() => onPress(ConsentType.OPT_OUT)}
      />
      <Button
        isMain
        label={strings.button.accept}
        style={styles.answer}
        onPress={() => onPress(ConsentType.ACCEPT)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  title: { color: palette.gray[800] },
  headerNormal: { alignItems: 'center', gap: spacing[4] },
  orderFood: { width: 186, height: 120 },
  headerModal: { flexDirection: 'row', alignItems: 'center', gap: spacing[3] },
  headerModalText: { flex: 1 },
  joinPromotion: { width: 80, height: 80 },
  text: { color: palette.gray[800], lineHeight: 22 },
  link: { color: palette.primary, lineHeight: 22, textDecorationLine: 'underline' },
  benefits: { gap: spacing[2] },
  benefit: { flexDirection: 'row', alignItems: 'center', gap: spacing[3] },
  benefitPicture: { width: 24, height: 24 },
  benefitText: { flex: 1, color: palette.gray[800] },
  footer: { flexDirection: 'row', gap: spacing[2] },
  answer: { flex: 1 },
})
