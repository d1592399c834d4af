import type { Texts } from '../app'

interface Cuisine extends Texts {
  id: string
  /** The kind of business to which the cuisine belongs. */
  parent_id: string
}

export const cuisines: Cuisine[] = [
  { id: '1', parent_id: '1', th: 'อาหารไทย', en: 'Thai' },
  { id: '2', parent_id: '1', th: 'อาหารอีสาน', en: 'Isan' },
  { id: '3', parent_id: '1', th: 'อาหารทะเล', en: 'Seafood' },
  { id: '4', parent_id: '1', th: 'อาหารญี่ปุ่น', en: 'Japanese' },
  { id: '5', parent_id: '1', th: 'อาหารจีน', en: 'Chinese' },
  { id: '6', parent_id: '1', th: 'อาหารอิตาเลียน', en: 'Italian' },
  { id: '7', parent_id: '2', th: 'คาเฟ่และเบเกอรี่', en: 'Café and bakery' },
  { id: '8', parent_id: '3', th: 'อาหารโรงแรม', en: 'Hotel kitchen' },
  { id: '9', parent_id: '4', th: 'จัดเลี้ยง', en: 'Catering' },
]

interface Lead {
  guid: string
  restaurant_name: Texts
  /** The areas by their official geocodes. */
  province: string
  district: string
  subDistrict: string
  primary_cuisine_id: number
}

/** Restaurants that the sales team has met, by their referral code. */
export const leads: Record<string, Lead | undefined> = {
  KRUA7: {
    guid: '6d9f5f0e-5f0c-4a56-9f5c-1f3f6e0f7a01',
    restaurant_name: { th: 'ครัวคุณยาย', en: 'Grandma’s Kitchen' },
    province: '10',
    district: '1004',
    subDistrict: '100402',
    primary_cuisine_id: 1,
  },
}
