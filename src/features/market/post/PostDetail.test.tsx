import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { Image } from 'react-native'

import { NavigationService } from '../../../core/NavigationService'
import { forgetRecordedCalls, recordedCalls } from '../../../platform/recorder'
import { en } from '../../../strings/texts'
import { openScreen, signInAs, startApp } from '../../../testing'
import { useCartStore } from '../../cart/cartStore'
import type { PostDetailData } from './postPage'
import { PostDetail } from './PostDetail'

const backEnd = startApp()
const { app, world } = backEnd
const answer = app.request.bind(app)
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
let requests: string[]
let laidOut: Partial<PostDetailData> | undefined

const open = (postId: string) => openScreen('PostDetail', PostDetail, { params: { postId } })
/** Opens a post with the given fields, instead of one from the back end's data. */
function openPost(post: Partial<PostDetailData>) {
  laidOut = post
  return open('laid-out')
}
const press = (name: string | RegExp) => fireEvent.press(screen.getAllByRole('button', { name })[0])
const events = (name: string) =>
  recordedCalls('analytics')
    .filter(({ args }) => args[0] === name)
    .map(({ args }) => args[1])

beforeEach(async () => {
  startApp(backEnd)
  requests = []
  laidOut = undefined
  world.disturbances.length = 0
  jest.spyOn(app, 'request').mockImplementation((address, ...rest) => {
    const url = String(address)
    if (url.includes('/content/posts/')) requests.push(url.replace(/.*\/content\/posts\//, ''))
    return laidOut && url.includes('laid-out') ? Response.json(laidOut) : answer(address, ...rest)
  })
  await signInAs('restaurant')
  navigate.mockClear()
  forgetRecordedCalls()
})

it('shows products that can be sorted, narrowed, opened and bought', async () => {
  open('post-whole-market')
  expect(await screen.findByText(`${en.found} 200 ${en.item}`)).toBeOnTheScreen()
  press(/^Sort by/)
  fireEvent.press(screen.getByRole('radio', { name: en.sorting_price.options.PRICE_ASC }))
  await screen.findByText(`${en.found} 200 ${en.item}`)
  expect(requests).toEqual([
    'post-whole-market?language=en',
    'post-whole-market?language=en&sort=price%3Aasc',
  ])

  const field = screen.getByPlaceholderText(en.searchProduct)
  fireEvent.changeText(field, 'No such thing')
  expect(await screen.findByText(en.productNotFound)).toBeOnTheScreen()
  fireEvent.changeText(field, 'EGGS, size 1')
  await waitFor(() => expect(screen.queryByText(en.productNotFound)).not.toBeOnTheScreen())
  fireEvent.changeText(field, 'carrots')
  fireEvent.press((await screen.findAllByText('Carrots'))[0])
  expect(navigate).toHaveBeenLastCalledWith(
    'ProductDetail',
    expect.objectContaining({ item: expect.objectContaining({ name: 'Carrots' }) }),
  )

  press(en.addToCart)
  expect(events('add_to_cart')).toEqual([
    expect.objectContaining({ post_guid: 'post-whole-market', screen_name: 'Post' }),
  ])
})

it('keeps the products filtered when their order changes', async () => {
  open('post-whole-market')
  fireEvent.changeText(await screen.findByPlaceholderText(en.searchProduct), 'egg')
  const count = await screen.findByText(/^Total result \d{1,2} /)
  const { PRICE_ASC, RELEVANCE } = en.sorting_price.options
  for (const order of [PRICE_ASC, RELEVANCE]) {
    press(/^Sort by/)
    fireEvent.press(screen.getByRole('radio', { name: order }))
    await waitFor(() => expect(screen.queryByTestId('content-loading')).not.toBeOnTheScreen())
    expect(screen.getByText(count.props.children)).toBeOnTheScreen()
  }
})

it('tells an unknown post from a failure, after which the customer can try again', async () => {
  const { unmount } = open('no/such post') ?? {}
  expect(await screen.findByText(en.productNotFound)).toBeOnTheScreen()
  expect(requests).toEqual(['no%2Fsuch%20post?language=en'])
  unmount?.()

  world.disturbances.push({ path: '/api/content/posts/*', effect: 'fail', times: 1 })
  open('brand-valden')
  expect(await screen.findByText(en.error)).toBeOnTheScreen()
  press(en.tryAgain)
  expect((await screen.findAllByText('Valden')).length).toBe(2)
})

it('keeps a promotion above its products until its quota is used up', async () => {
  open('promotion-pork-weeks')
  const title = 'Buy 5, save 10%'
  const shown = await screen.findAllByText(title)
  const isInPage = () =>
    screen
      .getByTestId('post-content')
      .findAll(({ props }) => props.children === title)
      .some(({ props }) => props.numberOfLines === 2)
  expect(shown.length).toBeGreaterThan(1)
  expect(isInPage()).toBe(false)

  const { localCart, setCart } = useCartStore.getState()
  const full = { guid: 'promotion-pork-weeks', title, status: 'FULL' as const }
  act(() => setCart({ ...localCart, promotion: { promotions: [full], freeSkus: [] } }))
  expect(isInPage()).toBe(true)

  press('Buy 6, save ฿60')
  expect(navigate).toHaveBeenLastCalledWith('PostDetail', { postId: 'promotion-tins' })
  expect(events('select_promotion_banner')).toEqual([
    {
      post_guid: 'promotion-tins',
      post_name: 'Buy 6, save ฿60',
      post_type: 'POST_PROMOTIONS',
    },
  ])
})

it('opens a picture over the whole screen, and collects its promo code', async () => {
  const getSize = jest.spyOn(Image, 'getSize')
  getSize.mockImplementation((_address, succeed) => succeed?.(1000, 500))
  open('post-fresh-produce-code')
  fireEvent.press(await screen.findByRole('button', { name: en.viewImage }))
  press(en.close)
  expect(screen.queryByRole('button', { name: en.close })).toBeNull()

  const { collect, collected } = en.post_image.promocode.actions
  fireEvent.press(await screen.findByRole('button', { name: collect }))
  expect(await screen.findByRole('button', { name: collected })).toBeDisabled()
  expect(events('click_promo_code')).toHaveLength(1)

  press('Choose fresh produce')
  expect(navigate).toHaveBeenLastCalledWith('ProductCategory', expect.anything())
})

it('stops offering a promo code that was used up while the post was open', async () => {
  const [code] = world.promoCodes.filter(({ guid }) => guid === 'promo-code-market')
  const { quantity, wallets } = code
  code.wallets = []
  open('post-fresh-produce-code')
  const { collect, full } = en.post_image.promocode.actions
  const button = await screen.findByRole('button', { name: collect })
  code.quantity = 0
  fireEvent.press(button)
  expect(await screen.findByRole('button', { name: full })).toBeDisabled()
  Object.assign(code, { quantity, wallets })
})

it('lets a banner be pressed only if it opens something', async () => {
  const sizes = [{ name: 'MOBILE' as const, url: 'https://pictures.example/banner.png' }]
  const url = 'https://partner.example/'
  const action = { type: 'EXTERNAL_LINK', target: { type: 'URL', data: { url } } } as const
  const banners = [
    { name: 'Still', sizes },
    { name: 'Leading on', sizes, action },
  ]
  const { unmount } = openPost({ banners }) ?? {}
  expect(await screen.findAllByRole('button', { name: 'Leading on' })).not.toHaveLength(0)
  expect(screen.queryAllByRole('button', { name: 'Still' })).toHaveLength(0)
  unmount?.()
  openPost({ banners: [banners[0]] })
  await waitFor(() => expect(screen.queryByLabelText('Leading on')).not.toBeOnTheScreen())
  expect(screen.getByLabelText('Still')).toBeDisabled()
})

it('shows no button when the post has no action', async () => {
  const image = { action: {} }
  openPost({ type: 'POST_IMAGE', name: 'Poster', image })
  await screen.findByText('Poster')
  expect(screen.queryByRole('button', { name: en.seeMore })).toBeNull()
})

it('draws each kind of post even when almost all fields are missing', async () => {
  const types = ['POST_IMAGE', 'POST_PROMOTION', 'POST_BRAND', 'POST_HIGHLIGHT_SKU', 'POST_SPECIAL']
  for (const type of types) {
    const { unmount } = openPost({ type, name: type, brand: { title: type } }) ?? {}
    expect((await screen.findAllByText(type)).length).toBeGreaterThan(0)
    expect(screen.queryByTestId('loading-overlay')).toBeNull()
    unmount?.()
  }
})
