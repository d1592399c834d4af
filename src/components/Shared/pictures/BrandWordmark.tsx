import Svg, { ClipPath, Defs, G, Path, Rect, type SvgProps } from 'react-native-svg'

import { palette } from '../tokens'
import { wordmarkShapes } from './brandShapes'

/** The word mark as a vector drawing. A `width` or `height` in `props` replaces the default. */
export function BrandWordmark(props: SvgProps) {
  return (
    <Svg width={109} height={21} viewBox="0 0 109 21" {...props}>
      <Defs>
        <ClipPath id="brand-wordmark">
          <Rect width={109} height={20.398} />
        </ClipPath>
      </Defs>
      <G clipPath="url(#brand-wordmark)">
        <G transform="translate(1.8 19.7) scale(0.267)">
          <Path d={wordmarkShapes.letters} fill={palette.primary} />
          <Path d={wordmarkShapes.leaves} fill={palette.secondary} />
        </G>
      </G>
    </Svg>
  )
}
