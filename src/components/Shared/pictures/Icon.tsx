import { Platform, type StyleProp, type ViewStyle } from 'react-native'
import Svg, { Path } from 'react-native-svg'

import { palette } from '../tokens'
import { glyphs, outlines } from './iconShapes'

export type IconName = keyof typeof outlines | keyof typeof glyphs

interface IconProps {
  name: IconName
  size?: number
  color?: string
  style?: StyleProp<ViewStyle>
  testID?: string
}

/** An icon that screen readers skip: the control around it has the label. */
export function Icon({ name, size = 24, color = palette.gray[800], style, testID }: IconProps) {
  return (
    <Svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      style={style}
      testID={testID}
      {...hiddenFromReaders}
    >
      {name in outlines ? (
        <Path
          d={outlines[name as keyof typeof outlines]}
          fill="none"
          stroke={color}
          strokeWidth={2}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      ) : (
        <Path d={glyphs[name as keyof typeof glyphs]} fill={color} />
      )}
    </Svg>
  )
}

const hiddenFromReaders = Platform.select({
  web: { 'aria-hidden': true },
  default: {
    accessibilityElementsHidden: true,
    importantForAccessibility: 'no-hide-descendants' as const,
  },
})
