import { useEffect, useState } from 'react'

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
import { AreaSelect } from './parts/AreaSelect'
import type { AreaSelectProps } from './parts/AreaSelect'
import type { AreaId, AreaPickerItem } from './deliveryAddresses'

interface AreaPickerProps extends Omit<AreaSelectProps, 'items' | 'placeholder' | 'onValueChange'> {
  /** True as second value says that the customer chose it. */
  onValueChange?: (item: AreaPickerItem | undefined, isByUser: boolean) => void
  /** Leaves out the areas in which we don't deliver. */
  ignoreOutOfArea?: boolean
}

/** Nothing when the request failed or a later one took its place. */
type AreaRequest = (
  within: AreaId,
  ignoreOutOfArea: boolean,
) => Promise<AreaPickerItem[] | undefined>

const THAILAND = 1

const requestProvinces: AreaRequest = async (country_id, disable_out_of_area) => {
  const reply = await ask(
    getAvailableProvincesAction({ country_id: Number(country_id), disable_out_of_area }),
  )
  store.dispatch(resetGetAvailableProvincesAction())
  return reply?.data
    ?.filter(({ province_id }) => Number(province_id) > 0)
    .map(({ province_id, province_name = '' }) => ({ label: province_name, value: province_id }))
}

const requestDistricts: AreaRequest = async (province_id, disable_out_of_area) => {
  const reply = await ask(
    getAvailableDistrictsAction({ province_id: Number(province_id), disable_out_of_area }),
  )
  store.dispatch(resetGetAvailableDistrictsAction())
  return reply?.data
    ?.filter(({ area_code }) => area_code)
    .map(({ district_id, district_name = '' }) => ({ label: district_name, value: district_id }))
}

const requestSubDistricts: AreaRequest = async (area_id, disable_out_of_area) => {
  const reply = await ask(
    getAvailableSubDistrictsAction({ area_id: Number(area_id), disable_out_of_area }),
  )
  store.dispatch(resetGetAvailableSubDistrictsAction())
  return reply?.data
    ?.filter(({ area_code }) => area_code)
    .map(({ sub_district_id, subdistrict_name = '' }) => ({
      label: subdistrict_name,
      value: sub_district_id,
    }))
}

interface PickerProps extends AreaPickerProps {
  /** The area that holds the ones to choose from; empty while it is not known. */
  within: AreaId
  request: AreaRequest
  placeholder: string
}

/** The list belongs to the area around it: another one empties it until its own areas have come. */
function AreaPicker({
  within,
  request,
  placeholder,
  value,
  onValueChange,
  onOpen,
  ignoreOutOfArea = true,
  ...select
}: PickerProps) {
  const [loaded, setLoaded] = useState<{ within: AreaId; items: AreaPickerItem[] }>()
  const [attempt, setAttempt] = useState(1)

  useEffect(() => {
    if (!within) return
    let isWanted = true
    void request(within, ignoreOutOfArea).then((items) => {
      if (isWanted && items) setLoaded({ within, items })
    })
    return () => {
      isWanted = false
    }
  }, [within, request, ignoreOutOfArea, attempt])

  const items = loaded?.within === within ? loaded.items : []
  return (
    <AreaSelect
      {...select}
      items={items}
      placeholder={{ label: placeholder }}
      value={within ? value : undefined}
      onOpen={() => {
        // The request may have failed: who looks into an empty list asks again.
        if (items.length === 0) setAttempt(attempt + 1)
        onOpen?.()
      }}
      onValueChange={(chosen) =>
        onValueChange?.(
          items.find((item) => String(item.value) === String(chosen)),
          true,
        )
      }
    />
  )
}

export function ProvincePicker(props: AreaPickerProps) {
  const { pleaseSelectArea2 } = useStrings()
  return (
    <AreaPicker
      {...props}
      within={THAILAND}
      request={requestProvinces}
      placeholder={pleaseSelectArea2}
    />
  )
}

export function DistrictPicker({
  provinceId = '',
  ...props
}: AreaPickerProps & { provinceId?: AreaId }) {
  const { pleaseSelectArea } = useStrings()
  return (
    <AreaPicker
      {...props}
      within={provinceId}
      request={requestDistricts}
      placeholder={pleaseSelectArea}
    />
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
      within={districtId}
      request={requestSubDistricts}
      placeholder={pleaseSelectArea7}
    />
  )
}
