import { testWithSpoiltAnswers } from './spoiltAnswers'

testWithSpoiltAnswers([
  ['Welcome', {}],
  ['Market', {}],
])
