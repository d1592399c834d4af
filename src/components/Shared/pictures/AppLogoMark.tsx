import Svg, { G, Path, Rect, type SvgProps } from 'react-native-svg'

import { leafShapes, letterM } from './brandShapes'

const letterGreens = { m: '#008266', v: '#44B978' }

/** The first letters of the brand, m and a v of two leaves, as a vector drawing. */
export function AppLogoMark(props: SvgProps) {
  return (
    <Svg width={100} height={100} viewBox="0 0 1026 1026" {...props}>
      <Rect
        x={1}
        y={1}
        width={1024}
        height={1024}
        rx={240}
        fill="none"
        stroke="#FFFFFF"
        strokeWidth={0.25}
      />
      <Path d={letterM} fill={letterGreens.m} transform="translate(110 690) scale(5.6)" />
      <G transform="translate(470 235) scale(6)" fill={letterGreens.v}>
        <Path d={leafShapes.left} />
        <Path d={leafShapes.right} />
      </G>
    </Svg>
  )
}
