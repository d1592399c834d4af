import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'

export const MissionType = { NORMAL: 'NORMAL', BONUS: 'BONUS' } as const
export type MissionType = (typeof MissionType)[keyof typeof MissionType]

interface MissionStampContentProps {
  maxPerRow?: number
  totalItems?: number
  completedItems?: number
  type?: MissionType
  /** The text above the number of a main stamp. */
  label?: string
  /** The two lines of text on a bonus stamp. */
  bonusLabel?: { header: string; footer: string }
  isTablet?: boolean
  style?: StyleProp<ViewStyle>
}

/** A grid with a place for each stamp; the places already earned are stamped. */
export function MissionStampContent({
  maxPerRow = 5,
  totalItems = 10,
  completedItems = 0,
  type = MissionType.NORMAL,
  label = '',
  bonusLabel,
  isTablet = false,
  style,
}: MissionStampContentProps) {
  const rows = Array.from({ length: Math.ceil(totalItems / maxPerRow) }, (_, row) =>
    Array.from({ length: maxPerRow }, (__, column) => row * maxPerRow + column + 1),
  )
  const isBonus = type === MissionType.BONUS
  const size = isTablet ? styles.largeCell : styles.cell
  const pictureSize = isTablet ? styles.largePicture : styles.picture

  function drawCell(number: number) {
    if (number > totalItems) return <View key={number} style={size} />
    const isStamped = number <= completedItems
    const isReward = !isBonus && number === totalItems
    const look = looks[type][isStamped ? 'stamped' : 'empty']
    const [first, second] = isBonus ? [bonusLabel?.header, bonusLabel?.footer] : [label, number]
    return (
      <View
        key={number}
        testID={`${type}-${isStamped ? 'stamped' : 'empty'}`}
        style={[size, styles.ring, look]}
      >
        {isReward && <Image source={images.mission.missionUnStampComplete} style={pictureSize} />}
        {!isReward && !isStamped && (
          <>
            <Typography numberOfLines={1} style={[styles.text, textColors[type]]}>
              {first}
            </Typography>
            <Typography numberOfLines={1} style={[styles.text, textColors[type]]}>
              {second}
            </Typography>
          </>
        )}
        {isStamped && (!isReward || completedItems === number) && (
          <View style={styles.stamp}>
            <Image
              source={isReward ? images.mission.missionStampComplete : stamps[type]}
              style={pictureSize}
            />
          </View>
        )}
      </View>
    )
  }

  return (
    // Hidden from screen readers: the count beside the heading says the same.
    <View aria-hidden style={[styles.grid, style]}>
      {rows.map((numbers) => (
        <View key={numbers[0]} style={styles.row}>
          {numbers.map(drawCell)}
        </View>
      ))}
    </View>
  )
}

const stamps = {
  NORMAL: images.mission.missionStampNormal,
  BONUS: images.mission.missionStampBonus,
}

const looks = {
  NORMAL: {
    empty: { borderColor: palette.magicalMint, backgroundColor: palette.narvik },
    stamped: { borderColor: palette.brandGreen, backgroundColor: palette.grannyApple },
  },
  BONUS: {
    empty: { borderColor: palette.flesh, backgroundColor: palette.soapStone },
    stamped: { borderColor: palette.brandOrange, backgroundColor: palette.tuftBush },
  },
}

const textColors = StyleSheet.create({
  NORMAL: { color: palette.magicalMint },
  BONUS: { color: palette.flesh },
})

const styles = StyleSheet.create({
  grid: { gap: spacing[2] },
  row: { flexDirection: 'row', justifyContent: 'space-around' },
  cell: { width: 44, height: 44 },
  largeCell: { width: 48, height: 48 },
  ring: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: radii.full,
  },
  text: { fontSize: 10, lineHeight: 15 },
  stamp: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 24, height: 24 },
  largePicture: { width: 26, height: 26 },
})
