import { seenSections, shownPreSearchSections } from './preSearch'

const heights = { upSellSection: 300, categorySection: 150, recommendSection: 300 }

it.each([
  ['no section before the end of the first one', heights, 291, []],
  ['the first section just before its end', heights, 292, ['upSellSection']],
  ['two sections further down', heights, 450, ['upSellSection', 'categorySection']],
  ['all at the end', heights, 750, ['upSellSection', 'categorySection', 'recommendSection']],
])('a customer has seen %s', (_, sections, lowestPointSeen, seen) => {
  expect(seenSections(sections, lowestPointSeen)).toEqual(seen)
})

it('leaves out unknown sections', () => {
  const sections = [{ name: 'CROSS_SELL_BY_ITEM', title: 'For you' }, { name: 'LOTTERY' }, {}]
  expect(shownPreSearchSections(sections as never)).toEqual([
    expect.objectContaining({
      sectionType: 'recommendSection',
      post: { name: 'For you', type: 'CROSS_SELL_BY_ITEM' },
    }),
  ])
})
