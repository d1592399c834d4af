import { isTablet } from '../../platform/device'
import { SizeName } from '../product/sku'
import type { SizedImage } from './posts'

/** The name of the picture size that is meant for this device. */
export const getNameStringByDeviceType = () => (isTablet() ? SizeName.Tablet : SizeName.Mobile)

export const getImageObjectByDeviceType = (
  sizes: readonly SizedImage[] | undefined,
  name: string,
): Partial<SizedImage> => sizes?.find((size) => size.name === name) ?? {}
