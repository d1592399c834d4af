import type { ValueOf } from '../../core/enumerations'
import { isTablet } from '../../platform/device'

/** Names of the image sizes that content records carry. */
export const SizeName = { Desktop: 'DESKTOP', Mobile: 'MOBILE', Tablet: 'TABLET' } as const
export type SizeName = ValueOf<typeof SizeName>

/** A content image in the size for one kind of device. */
export interface SizedImage {
  name: SizeName
  url: string
}

/** The name of the image size for this device. */
export const getNameStringByDeviceType = () => (isTablet() ? SizeName.Tablet : SizeName.Mobile)

export const getImageObjectByDeviceType = (
  sizes: readonly SizedImage[] | undefined,
  name: string,
): Partial<SizedImage> => sizes?.find((size) => size.name === name) ?? {}
