import type { TextStyle } from 'react-native'

import { Typography, type TypographyProps } from '../../../components/Shared/text/Typography'
import { palette } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import {
  completedRewardTexts,
  PromotionStatus,
  upsellRewardTexts,
  type PromotionRecord,
  type PromotionReward,
} from '../../product/promotions'

interface PromotionOfferProps extends TypographyProps {
  promotion: PromotionRecord
  rewards?: PromotionReward[]
  conditionStyle?: TextStyle
}

/**
 * The reward of a completed promotion, or the possible reward and what is missing for it. A
 * promotion that is full shows only its title.
 */
export function PromotionOffer({
  promotion: { status, title, upsellMessage },
  rewards,
  conditionStyle,
  ...text
}: PromotionOfferProps) {
  const strings = useStrings()
  if (status === PromotionStatus.COMPLETED || status === PromotionStatus.FULL) {
    return (
      <Typography variant="h4" {...text}>
        {status === PromotionStatus.FULL ? title : completedRewardTexts(rewards, strings).join('')}
      </Typography>
    )
  }
  const { reward, condition } = upsellMessage ?? {}
  return (
    <Typography variant="h4" {...text}>
      {upsellRewardTexts(reward, rewards, strings).join('')}
      {Boolean(condition) && (
        <Typography variant="h4" style={[{ color: palette.gray[800] }, conditionStyle]}>
          {condition}
        </Typography>
      )}
    </Typography>
  )
}
