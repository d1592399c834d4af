import { getDistricts, getProvinces, getSubDistricts } from 'thai-address-universal'

import { type Language, type Texts } from './app'
import { englishAreaNames } from './seed/areaNames'

/** A province, district or sub-district of Thailand. */
export interface Area {
  /** Begins with the code of the parent area: 100402 lies in the district 1004. */
  code: string
  name: Texts
}

/** Greater Bangkok, where the app delivers. */
export const servedProvinces = ['10', '11', '12', '13', '73', '74']
/** The served provinces where an outside carrier delivers. */
const carrierProvinces = ['73', '74']

/** The delivery zone of a district or sub-district; missing where nobody delivers. */
export function zoneOf(code: string) {
  const province = code.slice(0, 2)
  if (!servedProvinces.includes(province)) return undefined
  return carrierProvinces.includes(province) ? 'S' : 'A'
}

const nameOf = ({ nameTh, nameEn }: { nameTh: string; nameEn: string }): Texts => ({
  th: nameTh,
  en: englishAreaNames.get(nameTh) ?? nameEn.trim(),
})

export const provinces = async (): Promise<Area[]> =>
  (await getProvinces()).map((province) => ({ code: province.code, name: nameOf(province) }))

export const districtsOf = async (province: string): Promise<Area[]> =>
  (await getDistricts(province)).map((district) => ({
    code: district.code,
    name: nameOf(district),
  }))

export async function subDistrictsOf(district: string): Promise<(Area & { postalCode: string })[]> {
  const listed = await getSubDistricts(district)
  // The package lists a sub-district once for each of its postal codes: keep the first.
  const each = listed.filter(
    ({ nameTh }, index) => listed.findIndex((other) => other.nameTh === nameTh) === index,
  )
  return each.map((subDistrict, index) => {
    const { code, postalCode = '' } = subDistrict
    // After a district was split, some of its sub-districts still have the old district's code, or
    // share one code. These get a made-up code.
    const isOwn =
      code.startsWith(district) && each.filter((other) => other.code === code).length === 1
    return {
      code: isOwn ? code : `${district}${50 + index}`,
      name: nameOf(subDistrict),
      postalCode,
    }
  })
}

/** The names of an address's areas; an unknown one has an empty name. */
export async function areaNames(
  codes: { province: string; district: string; subDistrict: string },
  language: Language,
) {
  const find = (areas: Area[], code: string) =>
    areas.find((area) => area.code === code)?.name[language] ?? ''
  return {
    province: find(await provinces(), codes.province),
    district: find(await districtsOf(codes.province), codes.district),
    subDistrict: find(await subDistrictsOf(codes.district), codes.subDistrict),
  }
}
