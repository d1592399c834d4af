import { testWithSpoiltAnswers } from './spoiltAnswers'

testWithSpoiltAnswers([
  ['Welcome', {}],
  ['Market', {}],
  ['Campaign', {}],
  ['MarketCategoryListItem', { item: { product_category_id: 1 } }],
  ['MarketSectionListItem', { item: { campaign_id: 1 } }],
  ['MarketRecipeDetails', { item: { campaign_id: 21 } }],
  ['ProductCategory', { category: 'vegetables', name: 'Vegetables' }],
  ['ProductDetail', { item_id: '100001' }],
  ['SearchProductResult', { keyword: 'carrot' }],
  ['PostDetail', { postId: '10374c43-5dba-4a9c-a703-c49c81509700' }],
  ['PostDetail', { postId: 'promotion-pork-weeks' }],
  ['PostDetail', { postId: 'brand-valden' }],
  ['PostDetail', { postId: 'post-best-of-the-sea' }],
  ['PostDetail', { postId: 'post-fresh-produce-code' }],
])
