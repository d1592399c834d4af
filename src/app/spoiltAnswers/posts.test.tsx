import { testWithSpoiltAnswers } from './spoiltAnswers'

testWithSpoiltAnswers([
  ['PostDetail', { postId: '10374c43-5dba-4a9c-a703-c49c81509700' }],
  ['PostDetail', { postId: 'promotion-pork-weeks' }],
  ['PostDetail', { postId: 'brand-valden' }],
  ['PostDetail', { postId: 'post-best-of-the-sea' }],
  ['PostDetail', { postId: 'post-fresh-produce-code' }],
])
