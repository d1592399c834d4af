/** @jest-environment node */
import { createBackEnd } from '../server'

const { app, world } = createBackEnd()

const get = async (path: string, headers = {}) => (await app.request(path, { headers })).json()
const search = (keyword: string, more = '') =>
  get(`/api/product/skus/search?keyword=${encodeURIComponent(keyword)}&language=en${more}`)

async function signIn(email: string) {
  const { password } = world.customers.find(({ record }) => record.email === email)!
  const body = JSON.stringify({ email, password })
  const reply = await (await app.request('/baseapi/Auths/Auth', { method: 'POST', body })).json()
  return { Authorization: `Bearer ${reply.data.token}` }
}

it('has a picture, a unit and an existing promotion for every product', async () => {
  const { records: units } = await get('/api/product/resources/units')
  const unitCodes = units.map(({ code }: { code: string }) => code)
  const promotions = world.promotions.map(({ guid }) => guid)
  const { products } = world

  expect(products.length).toBeGreaterThan(200)
  expect(new Set(products.map(({ guid }) => guid)).size).toBe(products.length)
  for (const { sellingUnit, conversionUnit, promotion, price } of products) {
    expect(unitCodes).toEqual(expect.arrayContaining([sellingUnit, conversionUnit]))
    expect([undefined, ...promotions]).toContain(promotion)
    expect(price).toBeGreaterThan(0)
  }
  for (const { reward } of world.promotions) {
    if (reward.type === 'FREE_SKU') {
      expect(products.map(({ guid }) => guid)).toContain(reward.guid)
    }
  }
  for (const picture of new Set(products.map((product) => product.picture))) {
    const address = `/cdn/morvella/image/upload/w_150,q_auto:best,f_png/oms/products/${picture}`
    const { status, headers } = await app.request(address)
    expect([picture, status, headers.get('Content-Type')]).toEqual([picture, 200, 'image/png'])
  }
})

it.each(['por', 'หมู', 'Pork loin', '  LOIN '])('finds pork by "%s"', async (keyword) => {
  const { records } = await search(keyword)
  expect(records.map(({ name }: { name: string }) => name)).toContain('Pork loin')
})

it('puts a substitute after a product that is sold out', async () => {
  const { records } = await search('eggplant', '&includeSubstitute=true')
  const soldOut = records.findIndex((sku: { remainingAmount: number }) => sku.remainingAmount === 0)
  expect(records[soldOut]).toMatchObject({ isSubstituteSku: false, hasAvailableSubstitute: true })
  expect(records[soldOut + 1].isSubstituteSku).toBe(true)
})

it('shows each customer their own price', async () => {
  const priceFor = async (headers = {}) =>
    (await get('/api/product/skus?sellerSkuId=100002', headers)).records[0].sellingPrice
  const guest = await priceFor()
  const agreed = await priceFor(await signIn('private-prices@morvella.example'))
  const hidden = await priceFor(await signIn('hidden-prices@morvella.example'))

  expect([guest.type, agreed.type, hidden.type]).toEqual(['PUBLIC', 'PRIVATE', 'MASKED'])
  expect(agreed.price).toBeLessThan(guest.price)
})

it('offers alcohol to businesses only', async () => {
  const { records } = await get('/api/product/skus?categorySlug=beer-wine&language=en')
  const scopes = records.map(({ visibilityScope }: { visibilityScope: string }) => visibilityScope)
  expect(new Set(scopes)).toEqual(new Set(['B2B_ONLY']))
})

it('lengthens a search to the wished number of products, each of which has its own id', async () => {
  world.swollenSearches.set('rice', 2000)
  const { records, totalRecord } = await search('rice', '&page=40')
  const [last] = records.slice(-1)
  expect([records.length, totalRecord]).toEqual([50, 2000])
  const found = await get(`/api/product/skus?sellerSkuId=${last.sellerSkuID}&language=en`)
  expect(found.records[0].name).toBe(last.name)
})
