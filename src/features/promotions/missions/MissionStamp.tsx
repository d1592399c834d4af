import {
  Image,
  StyleSheet,
  useWindowDimensions,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { usePressLock } from '../../../components/Shared/form/usePressLock'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import type { ScreenNavigation } from '../../../core/routes'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { getClickLinkEventPayload } from '../../../engagement/payloads'
import { useLanguage, useStrings } from '../../../state/strings'
import { fillText } from '../../../strings/texts'
import {
  calculatePeriodDate,
  calculateTimeLeft,
  isOver,
  type MissionRecord,
} from './missionRequests'
import { MissionStampContent, MissionType } from './MissionStampContent'
import { isHousehold, missionFigures, rewardText } from './missionTexts'
import { missionCard } from './parts/missionCard'
import { BonusCount, MainCount, MissionCounts } from './parts/MissionCounts'

export interface MissionStampProps {
  data: MissionRecord
  navigation: Pick<ScreenNavigation<'MissionProgram'>, 'navigate' | 'getState'>
  /** Draws a short card that opens the programme. */
  isMiniVersion?: boolean
  isTablet?: boolean
  style?: StyleProp<ViewStyle>
}

/** The stamp card of one period. */
export function MissionStamp({ isMiniVersion = false, ...card }: MissionStampProps) {
  return isMiniVersion ? <MiniCard {...card} /> : <FullCard {...card} />
}

type CardProps = Omit<MissionStampProps, 'isMiniVersion'>

function MiniCard({ data, navigation, isTablet = false, style }: CardProps) {
  const { conditionsButton } = useStrings().missionProgram.missionProgress
  const once = usePressLock()

  function openProgram() {
    const { routes, index } = navigation.getState()
    navigation.navigate('MissionProgram')
    FirebaseAnalytics.logClickToMissionPage(
      getClickLinkEventPayload(
        { event_category: 'Link', event_label: 'Click to Mission Page' },
        { link_from: routes[index].name, link_text: conditionsButton, link_to: 'MissionProgram' },
      ),
    )
  }

  return (
    <Touchable
      activeOpacity={0.8}
      onPress={() => once(openProgram)}
      style={[missionCard.card, isTablet && styles.wideCard, style]}
    >
      <CardTitle data={data} isTablet={isTablet} numberOfLines={2} />
      <MissionCounts mission={data} isTablet={isTablet} />
      <View style={styles.footer}>
        <Period data={data} isTablet={isTablet} widthShare={0.425} />
        <View style={styles.conditions}>
          <Typography variant="body1" style={styles.link}>
            {conditionsButton}
          </Typography>
          <Icon name="chevron-right" size={16} color={palette.primary} />
        </View>
      </View>
    </Touchable>
  )
}

function FullCard({ data, isTablet = false, style }: CardProps) {
  const strings = useStrings()
  const { width } = useWindowDimensions()
  const texts = strings.missionProgram.missionProgress
  const figures = missionFigures(data)
  const isForHousehold = isHousehold(data)
  const maxPerRow = isTablet ? 10 : 5
  const bonusStamps = Number(data.bonusStamp) || 0

  const description = isForHousehold
    ? fillText(strings.missionProgram.missionB2C.missionProgress.description, {
        ...figures,
        reward: rewardText(data, strings),
      })
    : fillText(texts.description, { ...figures, count: figures.count + 1 })

  return (
    <View
      style={[
        missionCard.card,
        isTablet && styles.wideCard,
        { marginTop: width * BANNER_SHARE },
        style,
      ]}
    >
      <CardTitle data={data} isTablet={isTablet} numberOfLines={3} />
      <View>
        <Typography variant="body1" numberOfLines={3} style={styles.sideText}>
          {description}
        </Typography>
        {!isForHousehold && (
          <Typography variant="body1" numberOfLines={2} style={styles.sideText}>
            {fillText(texts.note, figures)}
          </Typography>
        )}
      </View>
      <View style={styles.panel}>
        <MainCount mission={data} isTablet={isTablet} />
        <MissionStampContent
          maxPerRow={maxPerRow}
          totalItems={figures.count || undefined}
          completedItems={Number(data.missionStamp) || 0}
          label={texts.round}
          isTablet={isTablet}
        />
        {!isForHousehold && (
          <>
            <BonusCount mission={data} unit={texts.unit} isTablet={isTablet} />
            <MissionStampContent
              type={MissionType.BONUS}
              maxPerRow={maxPerRow}
              // Always leave room for at least one more bonus stamp.
              totalItems={(Math.floor(bonusStamps / maxPerRow) + 1) * maxPerRow}
              completedItems={bonusStamps}
              bonusLabel={texts.bonusStamp}
              isTablet={isTablet}
            />
          </>
        )}
      </View>
      <Period data={data} isTablet={isTablet} widthShare={0.585} />
      <Typography variant="body1" style={styles.sideText}>
        {texts.systemNote}
      </Typography>
    </View>
  )
}

/**
 * The part of the banner that stays visible above the full card, as a share of the screen width.
 */
const BANNER_SHARE = 0.3425

interface CardTitleProps {
  data: MissionRecord
  isTablet: boolean
  numberOfLines: number
}

function CardTitle({ data, isTablet, numberOfLines }: CardTitleProps) {
  const strings = useStrings()
  const { missionProgress, missionB2C } = strings.missionProgram
  const { title } = isHousehold(data) ? missionB2C.missionProgress : missionProgress
  return (
    <View style={missionCard.row}>
      <Image
        source={images.mission.missionHeader}
        accessible={false}
        style={isTablet ? missionCard.largeIcon : missionCard.icon}
      />
      <Typography variant="h4" numberOfLines={numberOfLines} style={styles.title}>
        {fillText(title, { ...missionFigures(data), reward: rewardText(data, strings) })}
      </Typography>
    </View>
  )
}

interface PeriodProps {
  data: MissionRecord
  isTablet: boolean
  /** The largest share of the screen width that the dates may take. */
  widthShare: number
}

function Period({ data: { startDate, endDate }, isTablet, widthShare }: PeriodProps) {
  const { timeLeft, lastDay, timeOut } = useStrings().missionProgram.missionProgress
  const language = useLanguage()
  const { width } = useWindowDimensions()
  const days = calculateTimeLeft(endDate ?? '')
  const isLastDay = days <= 1 && !isOver(endDate ?? '')
  return (
    <View style={styles.period}>
      <Icon name="clock" size={isTablet ? 20 : 16} color={palette.gray[500]} />
      <Typography
        variant="body1"
        numberOfLines={1}
        style={[styles.dates, { maxWidth: width * widthShare }]}
      >
        {calculatePeriodDate(startDate ?? '', endDate ?? '', language)}
      </Typography>
      <Typography variant="body1" style={isLastDay ? styles.lastDay : styles.dates}>
        {days > 1 ? fillText(timeLeft, { value: days }) : isLastDay ? lastDay : timeOut}
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  wideCard: { padding: spacing[4] },
  title: { flex: 1, color: palette.gray[800] },
  sideText: { color: palette.gray[500] },
  panel: {
    gap: spacing[3],
    padding: spacing[3],
    borderRadius: radii.lg,
    backgroundColor: palette.background,
  },
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: spacing[2],
  },
  period: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: spacing[1] },
  dates: { color: palette.gray[500] },
  lastDay: { color: palette.pomegranate },
  conditions: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto' },
  link: { color: palette.primary },
})
