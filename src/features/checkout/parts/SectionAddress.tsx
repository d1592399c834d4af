import { Dimensions, StyleSheet, View } from 'react-native'

import { Shimmer } from '../../../components/Shared/page/Shimmer'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { DEFAULT_LOCATION } from '../../../core/config'
import { useStrings } from '../../../state/strings'
import type { DeliveryAddress } from '../../../state/users'
import { shownAddress } from '../../address/deliveryAddresses'
import { StaticLocationMap } from '../../address/StaticLocationMap'
import { SectionCard } from './SectionCard'
import { SectionErrorText } from './SectionErrorText'

interface SectionAddressProps {
  isLoading?: boolean
  /** Only set when the address could not be loaded. */
  onTryAgain?: () => void
  addressData?: DeliveryAddress
  /** Households can change the address from here. */
  isEndUser?: boolean
  onChangeDeliveryAddressPress: () => void
}

const window = Dimensions.get('window')
const SPAN = 0.00025

/**
 * The part of the map around an address. Coordinates that were never set are 0, and the default
 * location replaces them.
 */
const regionOf = ({ lat, lng }: DeliveryAddress) => ({
  latitude: Number(lat) || DEFAULT_LOCATION.latitude,
  longitude: Number(lng) || DEFAULT_LOCATION.longitude,
  latitudeDelta: SPAN,
  longitudeDelta: (SPAN * window.width) / window.height,
})

/** The delivery address, with a map. */
export function SectionAddress({
  isLoading = false,
  onTryAgain,
  addressData,
  isEndUser = false,
  onChangeDeliveryAddressPress,
}: SectionAddressProps) {
  const strings = useStrings()
  return (
    <SectionCard
      SectionTitleProps={{
        title: strings.shipTo,
        actionLabel: isEndUser ? strings.changeAddress : '',
        onPressAction: onChangeDeliveryAddressPress,
      }}
    >
      {isLoading && <Shimmer style={styles.loader} />}
      {!isLoading && onTryAgain && (
        <SectionErrorText message={strings.error} onTryAgain={onTryAgain} />
      )}
      {!isLoading && !onTryAgain && (
        <View style={styles.row}>
          {addressData && (
            <StaticLocationMap
              key={`${addressData.lat},${addressData.lng}`}
              location={regionOf(addressData)}
              pinImage={images.icon.markerGreen}
              style={styles.map}
            />
          )}
          <AddressDescription address={addressData?.shipping_address} />
        </View>
      )}
    </SectionCard>
  )
}

function AddressDescription({ address = '' }: { address?: string }) {
  return (
    <Typography variant="caption1" style={styles.address}>
      {shownAddress(address)}
    </Typography>
  )
}

const styles = StyleSheet.create({
  loader: { height: 200, marginHorizontal: spacing[4] },
  row: { flexDirection: 'row', gap: spacing[4], paddingHorizontal: spacing[4] },
  map: { width: 140, height: 100, borderRadius: radii.md, overflow: 'hidden' },
  address: { flex: 1, color: palette.gray[700] },
})
