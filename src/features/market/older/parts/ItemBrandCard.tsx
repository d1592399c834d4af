import { StyleSheet } from 'react-native'

import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { radii } from '../../../../components/Shared/tokens'

interface ItemBrandCardProps {
  item: { src_mobile?: string }
  size?: 'small'
}

/** A brand's logo on the older market pages. */
export function ItemBrandCard({ item, size }: ItemBrandCardProps) {
  const side = size === 'small' ? 64 : 100
  return (
    <RemoteImage
      uri={item.src_mobile}
      priority="normal"
      style={[styles.sign, { width: side, height: side }]}
    />
  )
}

const styles = StyleSheet.create({ sign: { borderRadius: radii.xl } })
