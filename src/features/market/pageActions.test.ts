import {
  createPageAction,
  getExternalPathFromAction,
  getInternalPathFromAction,
} from './pageActions'

it('finds the screen or address of a page action', () => {
  const { action } = createPageAction({
    actionType: 'INTERNAL_LINK',
    targetType: 'CATEGORY',
    data: { name: 'Herbs', slug: 'herbs' },
  })
  expect(getInternalPathFromAction(action.target)).toEqual({
    route: 'ProductCategory',
    params: { name: 'Herbs', category: 'herbs' },
  })
  expect(getExternalPathFromAction(action.target)).toBeUndefined()

  const post = { type: 'POST', data: { id: 'p1', type: 'POST_BRAND' } } as const
  expect(getInternalPathFromAction(post)).toEqual({ route: 'PostDetail', params: { postId: 'p1' } })

  const page = { type: 'URL', data: { url: 'https://example.com' } } as const
  expect(getInternalPathFromAction(page)).toBeUndefined()
  expect(getExternalPathFromAction(page)).toBe('https://example.com')
})
