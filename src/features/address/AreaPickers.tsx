import { useEffect, useEffectEvent } from 'react'

import {
  DropDownPicker,
  type DropDownPickerProps,
} from '../../components/Shared/form/DropDownPicker'
import { listIfAny } from '../../core/lists'
import { useReading } from '../../core/requests'
import {
  getAvailableDistrictsAction,
  getAvailableProvincesAction,
  getAvailableSubDistrictsAction,
  resetGetAvailableDistrictsAction,
  resetGetAvailableProvincesAction,
  resetGetAvailableSubDistrictsAction,
} from '../../state/masters'
import { ask } from '../../state/operation'
import { store } from '../../state/store'
import { useStrings } from '../../state/strings'
import type { AreaId, AreaLevel, AreaPickerItem } from './deliveryAddresses'

interface AreaPickerProps extends Omit<
  DropDownPickerProps<AreaPickerItem>,
  'items' | 'onTryAgain' | 'placeholder' | 'searchPlaceholder' | 'onValueChange'
> {
  /** `isByUser` is false when the item was chosen automatically, from `suggestions`. */
  onValueChange?: (item: AreaPickerItem, isByUser: boolean) => void
  /**
   * Names of areas. While no area is chosen, the first one with such a name is chosen
   * automatically.
   */
  suggestions?: readonly string[]
  /** Leaves out the areas in which we don't deliver. The registration shows all areas. */
  ignoreOutOfArea?: boolean
}

/** Returns undefined when the request failed or a later one replaced it. */
type AreaRequest = (
  within: AreaId,
  ignoreOutOfArea: boolean,
) => Promise<AreaPickerItem[] | undefined>

const THAILAND = 1

/**
 * The parameter that leaves out areas without delivery. It must be missing in a request for all
 * areas.
 */
const asked = (ignoreOutOfArea: boolean) => ignoreOutOfArea && { disable_out_of_area: true }

/**
 * Each list starts with a row for "none", whose id is 0. We don't deliver to areas without a code.
 */
const isOffered = (id: AreaId, area_code: unknown, ignoreOutOfArea: boolean) =>
  Number(id) > 0 && (!ignoreOutOfArea || Boolean(area_code))

const requestProvinces: AreaRequest = async (country_id, ignoreOutOfArea) => {
  const reply = await ask(
    getAvailableProvincesAction({ country_id: Number(country_id), ...asked(ignoreOutOfArea) }),
  )
  store.dispatch(resetGetAvailableProvincesAction())
  return listIfAny(reply?.data)
    ?.filter(({ province_id }) => Number(province_id) > 0)
    .map(({ province_id, province_name }) => ({ label: province_name ?? '', value: province_id }))
}

const requestDistricts: AreaRequest = async (province_id, ignoreOutOfArea) => {
  const reply = await ask(
    getAvailableDistrictsAction({ province_id: Number(province_id), ...asked(ignoreOutOfArea) }),
  )
  store.dispatch(resetGetAvailableDistrictsAction())
  return listIfAny(reply?.data)
    ?.filter(({ district_id, area_code }) => isOffered(district_id, area_code, ignoreOutOfArea))
    .map(({ district_id, district_name }) => ({ label: district_name ?? '', value: district_id }))
}

const requestSubDistricts: AreaRequest = async (area_id, ignoreOutOfArea) => {
  const reply = await ask(
    getAvailableSubDistrictsAction({ area_id: Number(area_id), ...asked(ignoreOutOfArea) }),
  )
  store.dispatch(resetGetAvailableSubDistrictsAction())
  return listIfAny(reply?.data)
    ?.filter(({ sub_district_id, area_code }) =>
      isOffered(sub_district_id, area_code, ignoreOutOfArea),
    )
    .map(({ sub_district_id, subdistrict_name, area_code }) => ({
      label: subdistrict_name ?? '',
      value: sub_district_id,
      areaCode: area_code,
    }))
}

const requests: Record<AreaLevel, AreaRequest> = {
  province: requestProvinces,
  district: requestDistricts,
  subdistrict: requestSubDistricts,
}

interface PickerProps extends AreaPickerProps {
  level: AreaLevel
  /**
   * The id of the surrounding area, such as the province of the districts. Empty while none is
   * chosen.
   */
  within: AreaId
  placeholder: string
}

function AreaPicker({
  level,
  within,
  value,
  onValueChange,
  onOpen,
  suggestions,
  ignoreOutOfArea = true,
  ...picker
}: PickerProps) {
  const strings = useStrings()
  const {
    data: items,
    error,
    isLoading,
    revalidate,
  } = useReading<AreaPickerItem[]>(
    ['areas', level, within, ignoreOutOfArea],
    async () =>
      (await requests[level](within, ignoreOutOfArea)) ?? { error: { message: 'No reply' } },
    { enabled: Boolean(within) },
  )
  const askAgain = error && !isLoading ? () => void revalidate() : undefined

  const followSuggestions = useEffectEvent(() => {
    const suggested = items?.find(({ label }) => label && suggestions?.includes(label))
    // An area without an id would never count as chosen.
    if (!value && suggested?.value) onValueChange?.(suggested, false)
  })
  useEffect(() => followSuggestions(), [items, suggestions])

  return (
    <DropDownPicker
      {...picker}
      items={items}
      searchPlaceholder={strings.searchNormal}
      value={within ? value : undefined}
      onTryAgain={askAgain}
      onOpen={() => {
        askAgain?.()
        onOpen?.()
      }}
      onValueChange={(chosen) => onValueChange?.(chosen, true)}
    />
  )
}

export function ProvincePicker(props: AreaPickerProps) {
  const { pleaseSelectArea2 } = useStrings()
  return (
    <AreaPicker {...props} level="province" within={THAILAND} placeholder={pleaseSelectArea2} />
  )
}

export function DistrictPicker({
  provinceId = '',
  ...props
}: AreaPickerProps & { provinceId?: AreaId }) {
  const { pleaseSelectArea } = useStrings()
  return (
    <AreaPicker {...props} level="district" within={provinceId} placeholder={pleaseSelectArea} />
  )
}

export function SubdistrictPicker({
  districtId = '',
  ...props
}: AreaPickerProps & { districtId?: AreaId }) {
  const { pleaseSelectArea7 } = useStrings()
  return (
    <AreaPicker
      {...props}
      level="subdistrict"
      within={districtId}
      placeholder={pleaseSelectArea7}
    />
  )
}
