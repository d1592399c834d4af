/** @jest-environment node */
import { createBackEnd } from '../server'

const { app, world } = createBackEnd()

const ask = async (path: string, values: Record<string, string>) =>
  (await app.request(`/maps/api/${path}/json?${new URLSearchParams(values)}`)).json()

it('names the areas of every seeded address at its position', async () => {
  const addresses = world.customers.flatMap((customer) => customer.addresses)
  for (const { lat, lng, sub_district_name, district_name } of addresses) {
    const { results } = await ask('geocode', { address: `${lat},${lng}`, language: 'th' })
    expect(results[0].formatted_address).toContain(`แขวง${sub_district_name} เขต${district_name}`)
  }
})

it.each([
  ['an address in English', '99, Green Court, Silom, Bang Rak, Bangkok', 'Bang Rak'],
  ['an address in Thai', '99, ถนนพหลโยธิน, จตุจักร, จตุจักร, กรุงเทพมหานคร', 'Chatuchak'],
  ['another province', '1, Mueang Chiang Mai, Chiang Mai', 'Chiang Mai'],
])('finds %s and comes back to the same district', async (_, address, district) => {
  const { results } = await ask('geocode', { address, language: 'en' })
  const { lat, lng } = results[0].geometry.location
  const back = await ask('geocode', { address: `${lat},${lng}`, language: 'en' })
  expect(back.results[0].formatted_address).toContain(district)
})

it('has no address at sea, abroad, or for words that name no place', async () => {
  for (const address of ['13.2,100.6', '42.7,23.3', 'nowhere at all', 'Bangkok', '']) {
    expect(await ask('geocode', { address })).toEqual({ results: [], status: 'ZERO_RESULTS' })
  }
})

it('suggests places that a search for their main text finds', async () => {
  const { predictions } = await ask('place/autocomplete', { input: 'khlong toei', language: 'en' })
  const { main_text } = predictions[0].structured_formatting
  expect(main_text).toBe('Khlong Toei Market')
  const { results } = await ask('place/textsearch', { query: main_text, language: 'en' })
  expect(results[0].formatted_address).toBe(predictions[0].description)
})
