import { testWithSpoiltAnswers } from './spoiltAnswers'

testWithSpoiltAnswers([
  ['Campaign', {}],
  ['MarketCategoryListItem', { item: { product_category_id: 1 } }],
  ['MarketSectionListItem', { item: { campaign_id: 1 } }],
  ['MarketRecipeDetails', { item: { campaign_id: 21 } }],
  ['ProductCategory', { category: 'vegetables', name: 'Vegetables' }],
  ['ProductDetail', { item_id: '100001' }],
  ['SearchProductResult', { keyword: 'carrot' }],
])
