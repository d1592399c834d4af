import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../../components/Shared/tokens'
import { imagesCDN } from '../../../../core/imageAddresses'
import { isTablet } from '../../../../platform/device'
import { useLanguage, useStrings } from '../../../../state/strings'
import { fillText } from '../../../../strings/texts'
import type { MissionRecord } from '../missionRequests'
import { isHousehold, missionFigures, rewardText } from '../missionTexts'
import { MissionTAndC, type MissionTermItem } from './MissionTAndC'

interface MissionTAndCSectionProps {
  /** The period whose numbers appear in the terms. */
  data: MissionRecord
  handleChatBoxPress: () => void
  style?: StyleProp<ViewStyle>
}

/** How the programme works, its terms, and a button for questions in the chat. */
export function MissionTAndCSection({ data, handleChatBoxPress, style }: MissionTAndCSectionProps) {
  const strings = useStrings()
  const picture = useCashbackPicture()
  const { tac, missionB2C, missionProgress, contact, unit } = strings.missionProgram
  const { rule, details, reward } = tac
  const household = isHousehold(data) ? missionB2C.tac : undefined
  const figures = { ...missionFigures(data), reward: rewardText(data, strings, ` ${unit.flat}`) }
  const fill = (text: string) => fillText(text, figures)

  const conditions = reward.description.subFirst
  const coupon: MissionTermItem = household
    ? {
        label: fill(household.reward.description.first),
        subLabel: [conditions.first, conditions.second, conditions.fourth].map(fill),
      }
    : {
        label: fill(reward.description.first),
        subLabel: [conditions.first, conditions.second, conditions.third, conditions.fourth].map(
          fill,
        ),
        ...picture,
      }
  const terms = { ...reward.description, ...household?.reward.description }

  return (
    <View style={[styles.section, style]}>
      {!household && (
        <Typography variant="h4" accessibilityRole="header" style={styles.title}>
          {rule.title}
        </Typography>
      )}
      <MissionTAndC
        title={household ? rule.title : missionProgress.mainMission}
        description={[
          { label: fill(rule.description.first) },
          { label: fill(rule.description.second) },
          { label: (household ?? tac).rule.description.third },
        ]}
      />
      {!household && (
        <View style={styles.ruled}>
          <Typography variant="h4" accessibilityRole="header" style={styles.title}>
            {missionProgress.bonus}
          </Typography>
          <Typography variant="body1" style={styles.text}>
            {fillText(rule.subDescription, { ...figures, count: figures.count + 1 })}
          </Typography>
        </View>
      )}
      <MissionTAndC
        title={details.title}
        description={[{ label: details.description.first }, { label: details.description.second }]}
        style={styles.ruled}
      />
      <MissionTAndC
        title={reward.title}
        description={[
          coupon,
          ...[
            terms.second,
            terms.third,
            terms.fourth,
            terms.fifth,
            terms.sixth,
            terms.seventh,
            terms.eighth,
          ].map((label) => ({ label })),
        ]}
      />
      <Typography variant="body1" style={styles.text}>
        {contact.description}
        <Typography
          variant="body1"
          accessibilityRole="link"
          suppressHighlighting
          onPress={handleChatBoxPress}
          style={styles.link}
        >
          {contact.freshChat}
        </Typography>
      </Typography>
    </View>
  )
}

/** Width divided by height of the picture that explains how cashback is calculated. */
const pictureRatios = {
  mobile: { en: 0.4016393442622951, th: 0.43861892583120204 },
  tablet: { en: 0.8447837150127226, th: 0.8900804289544236 },
}

function useCashbackPicture() {
  const language = useLanguage()
  const device = isTablet() ? 'tablet' : 'mobile'
  return {
    imageUrl: imagesCDN.missionProgram.calculate[device][language],
    imageStyle: { aspectRatio: pictureRatios[device][language] },
  }
}

const styles = StyleSheet.create({
  section: { gap: spacing[4] },
  title: { color: palette.gray[800] },
  text: { color: palette.gray[500] },
  ruled: {
    gap: spacing[1],
    paddingBottom: spacing[4],
    borderBottomWidth: 1,
    borderBottomColor: palette.separatedItem,
  },
  link: { color: palette.primary },
})
