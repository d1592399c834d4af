/** @jest-environment node */
import { createBackEnd } from '../server'

function openBackEnd() {
  const { app, world } = createBackEnd()
  jest.spyOn(console, 'info').mockImplementation(() => {})
  const post = async (path: string, body: unknown, token = '') => {
    const headers = { lang_id: 'en', ...(token && { authorization: `Bearer ${token}` }) }
    const reply = await app.request(path, { method: 'POST', body: JSON.stringify(body), headers })
    return reply.json()
  }
  async function register(changes: object = {}) {
    const phone = '+66855555555'
    await post('/baseapi/Users/RequestOtp', { phone, isEndUser: 1 })
    const otp = world.oneTimeCodes.get(phone)
    await post('/baseapi/Users/CheckOtp', { phone, otp })
    return post('/baseapi/Users/RegisterTessel', { ...newcomer, phone, otp, ...changes })
  }
  return { app, world, post, register }
}

const newcomer = {
  password: 'Newcomer1',
  email: 'new@kitchen.example',
  resName: 'Somchai Jaidee',
  isEndUser: true,
  latitude: 13.7378,
  longitude: 100.5432,
  housenumber: '99',
  building: '',
  street: 'Wireless Road',
  provinceId: 10,
  districtId: 1007,
  subdistrictId: 100704,
  provinceName: 'Bangkok',
  districtName: 'Pathum Wan',
  subdistrictName: 'Lumphini',
  areaCode: '100704',
  delivery_remark: 'Ring twice',
  billingInfo: { isCompany: false, name: 'Somchai Jaidee', identitiesNumber: '1234567890121' },
}

it('signs a new customer in, and keeps their address and tax details', async () => {
  const { world, register } = openBackEnd()
  const { data } = await register()
  expect(data.autologin).toMatchObject({ is_success: true, data: { email: newcomer.email } })
  expect(world.customers.at(-1)).toMatchObject({
    password: 'Newcomer1',
    record: {
      shop_name: 'Somchai Jaidee',
      tax_info: { id: '1234567890121', type: 'individual' },
      info: { phone: '+66855555555' },
    },
    addresses: [
      {
        is_default: true,
        lat: 13.7378,
        lng: 100.5432,
        shipping_address: '99, Wireless Road::Lumphini,Pathum Wan,Bangkok',
        delivery_remark: 'Ring twice',
      },
    ],
  })
})

it.each([
  ['e-mail', { email: 'Restaurant@morvella.example' }, 'This email is already in use'],
  ['phone number', { phone: '+66812345678' }, 'This phone number is already in use'],
  [
    'identity number',
    { billingInfo: { identitiesNumber: '1101700203451' } },
    { message: 'This identity number is already in use' },
  ],
])('refuses the %s of another customer', async (_, changes, message) => {
  const { world, register } = openBackEnd()
  const reply = await register(changes)
  expect(reply).toMatchObject({ is_success: false, messages: [message] })
  expect(world.customers.length).toBe(4)
})

it('begins each list of areas with a row for none', async () => {
  const { post } = openBackEnd()
  const rows = await Promise.all([
    post('/baseapi/Masters/GetAvailableProvinces', { country_id: 1 }),
    post('/baseapi/Masters/GetAvailableDistricts', { province_id: 10 }),
    post('/baseapi/Masters/GetAvailableSubDistricts', { area_id: 1007 }),
  ])
  expect(rows.map(({ data }) => data[0])).toEqual([
    { province_id: 0, province_name: 'None' },
    { district_id: 0, district_name: 'None' },
    { sub_district_id: 0, subdistrict_name: 'None' },
  ])
})
