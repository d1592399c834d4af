import { testWithSpoiltAnswers } from './spoiltAnswers'

testWithSpoiltAnswers([
  ['Cart', {}],
  ['Basket', {}],
  ['Favorite', {}],
])
