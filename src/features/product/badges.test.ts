import {
  badgesOnMedia,
  getBadgeImageByBrand,
  getBadgeImageByPromo,
  getDetailByBrand,
} from './badges'

const labels = (...names: string[]) => names.map((name) => ({ name }))
const places = (names: string[], isSmall = false) =>
  getBadgeImageByPromo(labels(...names), 'en', isSmall).map(({ id, position }) => [id, position])

it('gives the top left corner to a flag, else to the premium badge, else to a promotion', () => {
  expect(places(['VEGAN_FESTIVAL', 'PREMIUM'])).toEqual([
    ['VEGAN_FESTIVAL', 'top-left'],
    ['PREMIUM', 'top-left'],
  ])
  expect(places(['NATIONAL_FLAG_JP', 'PREMIUM', 'PROMOTION'])).toEqual([
    ['NATIONAL_FLAG_JP', 'top-left'],
    ['PREMIUM', 'top-left-shift'],
    ['PROMOTION', 'bottom-left'],
  ])
  expect(places(['PROMOTION'], true)).toEqual([['PROMOTION', 'top-left']])
  expect(places(['PROMOTION', 'PREMIUM'], true)).toEqual([
    ['PROMOTION', 'top-left-second'],
    ['PREMIUM', 'top-left'],
  ])
  expect(places(['SPOILAGE'])).toEqual([])
})

it('uses the picture of a badge in the app’s language', () => {
  const [promotion, flag] = getBadgeImageByPromo(labels('PROMOTION', 'NATIONAL_FLAG_JP'), 'en')
  expect(promotion).toMatchObject({
    logo: expect.stringContaining('promotion-badge-en'),
    style: { aspectRatio: 4.23, height: '20%' },
  })
  expect(flag.logo).toContain('national-flags/jp')
})

const allBadges = getBadgeImageByPromo(
  labels('NATIONAL_FLAG_JP', 'PREMIUM', 'PROMOTION', 'VEGAN_FESTIVAL'),
)
const shownOn = (fromPage: Parameters<typeof badgesOnMedia>[1]['fromPage'], isPremium = false) =>
  badgesOnMedia(allBadges, { fromPage, isPremium, isTablet: false })

it.each([
  ['TouchableVerticalCard', ['NATIONAL_FLAG_JP', 'PREMIUM', 'PROMOTION', 'VEGAN_FESTIVAL']],
  ['ProductSlider', []],
  ['CartItem', ['NATIONAL_FLAG_JP', 'PREMIUM', 'VEGAN_FESTIVAL']],
  ['BasketItem', ['NATIONAL_FLAG_JP', 'PREMIUM', 'PROMOTION', 'VEGAN_FESTIVAL']],
  ['', ['NATIONAL_FLAG_JP', 'PROMOTION', 'VEGAN_FESTIVAL']],
] as const)('shows the right badges on the page "%s"', (page, ids) => {
  expect(shownOn(page).map(({ id }) => id)).toEqual(ids)
})

it('moves the premium badge to the right of a flag', () => {
  const premium = (badges: typeof allBadges) => badges.find(({ id }) => id === 'PREMIUM')?.style
  expect(premium(shownOn('CartItem'))).toMatchObject({ height: '13%', left: '15%' })
  expect(premium(shownOn('TouchableVerticalCard', true))).toMatchObject({
    height: '18%',
    left: '11%',
  })
})

it('reads the supplier from the first label only, and descriptions from all labels', () => {
  const supplierSecond = labels('SPOILAGE', 'MULTIPLE_SUPPLIER_VALDEN')
  expect(getBadgeImageByBrand(supplierSecond)).toBeUndefined()
  expect(getBadgeImageByBrand(supplierSecond.toReversed(), 'en')).toContain('badge-save-price-en')
  expect(Object.keys(getDetailByBrand(supplierSecond))).toEqual([
    'refundPolicy',
    'productCharacteristic',
  ])
})
