import type { ReactNode } from 'react'
import Svg, { Circle, Path } from 'react-native-svg'

interface TabIconProps {
  color: string
}

/** An icon of 24 by 24 points. `box` is the side of the square in which `outline` is drawn. */
const icon = (box: number, outline: ReactNode) =>
  function TabIcon({ color }: TabIconProps) {
    return (
      <Svg
        width={24}
        height={24}
        viewBox={`0 0 ${box} ${box}`}
        fill="none"
        stroke={color}
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
        aria-hidden
      >
        {outline}
      </Svg>
    )
  }

export const MarketIcon = icon(
  20,
  <Path d="M1.5 8.2 10 1.5l8.5 6.7V17a1.5 1.5 0 0 1-1.5 1.5H3A1.5 1.5 0 0 1 1.5 17zM7.2 18.5v-6.3a1 1 0 0 1 1-1h3.6a1 1 0 0 1 1 1v6.3" />,
)

export const ReorderIcon = icon(
  20,
  <>
    <Path d="M8.5 3.5H4a2 2 0 0 0-2 2v11a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2v-4M6 14.5h4" />
    <Circle cx={14} cy={5.8} r={4.6} />
    <Path d="M14 3.6v2.3l1.5.9" />
  </>,
)

export const DocumentIcon = icon(
  22,
  <Path d="M13 2H6a2 2 0 0 0-2 2v14a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2V7zM13 2v5h5M8 12h6M8 16h6" />,
)

export const PaymentIcon = icon(
  24,
  <>
    <Circle cx={12} cy={12} r={10} />
    <Path d="M9.5 7.5v9M9.5 7.5h3.2a2.2 2.2 0 0 1 0 4.4H9.5M9.5 11.9h3.7a2.3 2.3 0 0 1 0 4.6H9.5M11.6 5.8v1.7M11.6 16.5v1.7" />
  </>,
)
