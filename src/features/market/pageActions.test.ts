import { NavigationService } from '../../core/NavigationService'
import {
  createPageAction,
  getExternalPathFromAction,
  getInternalPathFromAction,
} from './pageActions'
import { postHandlers } from './postHandlers'
import { PostType } from './postTypes'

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

it('opens a category whose only id is a number', () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation()
  const { onCategoryPress } = postHandlers({ guid: 'p1', type: PostType.POST_CATEGORY }, 0)
  onCategoryPress({ name: 'Herbs', slug: 'herbs', externalId: 12 })
  expect(navigate).toHaveBeenCalledWith('ProductCategory', { name: 'Herbs', category: 'herbs' })
})
