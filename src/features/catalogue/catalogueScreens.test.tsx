import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Image } from 'expo-image'
import type { ComponentType } from 'react'
import { Provider } from 'react-redux'

import { createBackEnd } from '../../../backend/server'
import type { Navigate, RouteParams, ScreenProps } from '../../core/routes'
import { forgetRecordedCalls, recordedCalls } from '../../platform/recorder'
import * as reader from '../../platform/say'
import { resetAuthAction } from '../../state/auths'
import { store } from '../../state/store'
import { en } from '../../strings/texts'
import { people, startApp } from '../../testing'
import { signIn } from '../registration/signIn'
import { ProductCategory } from './ProductCategory'
import { ProductDetail } from './ProductDetail'
import { SearchProductResult } from './search/SearchProductResult'

const { restaurant } = people
const screens = { ProductCategory, ProductDetail, SearchProductResult }
const Stack = createNativeStackNavigator()
const container = createNavigationContainerRef<RouteParams>()

let backEnd: ReturnType<typeof createBackEnd>
let requests: string[]

/** Returns to an open screen with merged params, as the whole app does. */
const navigate: Navigate = (name, ...[params]) =>
  act(() =>
    container.dispatch({
      type: 'NAVIGATE',
      payload: { name, params, pop: true, merge: true },
    }),
  )

function openScreen<Name extends keyof typeof screens>(name: Name, params: RouteParams[Name]) {
  render(
    <Provider store={store}>
      <NavigationContainer ref={container}>
        <Stack.Navigator initialRouteName={name} screenOptions={{ headerShown: false }}>
          {Object.entries(screens).map(([route, screenOfRoute]) => {
            const Screen = screenOfRoute as ComponentType<ScreenProps<Name>>
            return (
              <Stack.Screen
                key={route}
                name={route}
                initialParams={route === name ? params : undefined}
              >
                {(props) => {
                  const { navigation, route: opened } = props as unknown as ScreenProps<Name>
                  return (
                    <Screen
                      navigation={{ ...navigation, navigate }}
                      route={{ ...opened, params: opened.params ?? {} }}
                    />
                  )
                }}
              </Stack.Screen>
            )
          })}
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  )
}

const press = async (name: string | RegExp) =>
  fireEvent.press((await screen.findAllByRole('button', { name }))[0])
const here = () => container.getCurrentRoute()
const reported = (name: string) =>
  recordedCalls().filter(({ call, args }) => call === 'logEvent' && args[0] === name)

beforeEach(() => {
  backEnd = startApp()
  requests = []
  jest.spyOn(console, 'info').mockImplementation((line) => requests.push(String(line)))
  store.dispatch(resetAuthAction({ reset: true }))
  forgetRecordedCalls()
})

afterEach(() => jest.useRealTimers())

describe('search', () => {
  it('suggests keywords from the third letter on, and a suggestion opens its results', async () => {
    openScreen('SearchProductResult', { keyword: 'kale' })
    await press(en.searchNormal)
    const field = screen.getByLabelText(`${en.search}, ${en.skuId}`)
    jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })
    for (const text of ['po', 'por', 'pork']) {
      fireEvent.changeText(field, text)
      await act(async () => jest.advanceTimersByTime(300))
    }

    await press('Pork loin')
    expect(requests.filter((line) => line.includes('suggestions'))).toHaveLength(1)
    await screen.findByText('Result for ”Pork loin”')
    expect(here()?.params).toMatchObject({ keyword: 'Pork loin', search_type: 'SUGGESTED' })
  })

  it('opens the product instead when it is the only result', async () => {
    openScreen('SearchProductResult', { keyword: 'spare ribs', search_type: 'KEYWORD' })
    await screen.findByText(en.productDetail)
    expect(here()?.name).toBe('ProductDetail')
    expect(container.canGoBack()).toBe(false)
    expect(reported('view_search_results')[0].args[1]).toEqual({
      search_total: '1',
      search_type: 'KEYWORD',
      search_term: 'spare ribs',
    })
  })

  it.each([
    ['fails', { effect: 'fail' }],
    ['is refused because the session has ended', { effect: 'fail', status: 401 }],
  ] as const)('can be tried again when it %s', async (_, disturbance) => {
    backEnd.world.disturbances.push({ path: '/api/product/skus/*search', times: 2, ...disturbance })
    openScreen('SearchProductResult', { keyword: 'pork' })
    await press(en.tryAgain)
    await screen.findByText('Whole pork leg')
  })

  it('shows sponsored products when the other results fail, and offers to load those', async () => {
    const path = '/api/product/skus/search'
    backEnd.world.disturbances.push({ path, effect: 'fail', times: 1 })
    openScreen('SearchProductResult', { keyword: 'pork' })
    await press(en.loadMore)
    await screen.findByText('Whole pork leg')
  })

  it('loads the results again when the customer searches for the same keyword', async () => {
    openScreen('SearchProductResult', { keyword: 'pork', search_type: 'KEYWORD' })
    await screen.findByText('Whole pork leg')
    backEnd.world.swollenSearches.set('pork', 1)
    navigate('SearchProductResult', { keyword: 'pork', search_type: 'KEYWORD' })
    await screen.findByText(en.productDetail)
  })

  it('tells when nothing was found, and a screen reader also how much was found', async () => {
    const said = jest.spyOn(reader, 'say')
    openScreen('SearchProductResult', { keyword: 'pork' })
    await waitFor(() =>
      expect(said).toHaveBeenLastCalledWith(expect.stringMatching(/^Total result \d/)),
    )
    navigate('SearchProductResult', { keyword: 'unicorn' })
    await screen.findByText(en.productNotFound)
    expect(said).toHaveBeenLastCalledWith(en.productNotFound)
  })
})

it('loads the substitutes of a product again after a failure', async () => {
  await signIn(restaurant)
  const path = '/api/product/skus/substitutes'
  openScreen('SearchProductResult', { keyword: 'pork' })

  backEnd.world.disturbances.push({ path, effect: 'fail', times: 1 })
  await press(en.substitute.modal.button)
  await screen.findByText(en.substitute.modal.header)
  await waitFor(() =>
    expect(screen.queryByText(en.substitute.modal.cardBadge)).not.toBeOnTheScreen(),
  )
  await press(en.close)

  await press(en.substitute.modal.button)
  await screen.findByText(en.substitute.modal.cardBadge)
})

it('shows what the substitutes cost now', async () => {
  await signIn(restaurant)
  openScreen('SearchProductResult', { keyword: 'pork' })
  await press(en.substitute.modal.button)
  await screen.findByText(en.substitute.modal.cardBadge)
  await press(en.close)

  const asked = () => requests.filter((path) => path.includes('substitutes')).length
  const before = asked()
  const later = Date.now() + 61_000
  jest.spyOn(Date, 'now').mockImplementation(() => later)
  await press(en.substitute.modal.button)
  await waitFor(() => expect(asked()).toBe(before + 1))
  jest.mocked(Date.now).mockRestore()
})

it('shows another category when a link opens it on the same screen', async () => {
  openScreen('ProductCategory', { category: 'meat', subCategory: 'pork', name: 'meat' })
  await screen.findByText('Whole pork leg')
  expect(screen.getByRole('checkbox', { name: 'Pork' })).toBeChecked()

  fireEvent.press(screen.getByRole('checkbox', { name: 'Poultry' }))
  await screen.findByText('Whole chicken')
  navigate('ProductCategory', { category: 'meat', subCategory: 'pork', name: 'meat' })
  await screen.findByText('Whole pork leg')

  navigate('ProductCategory', { category: 'fruits', name: 'fruits', subCategory: undefined })
  await waitFor(() => expect(screen.queryByText('Whole pork leg')).not.toBeOnTheScreen())
  await screen.findAllByText('Nam dok mai mangoes')

  navigate('ProductCategory', { category: 'no/such?one', name: 'None', subCategory: undefined })
  await screen.findByText(en.productNotFound)
  expect(requests.at(-1)).not.toContain('no/such')
})

it('loads a category and its subcategories again with "Try again"', async () => {
  backEnd.world.disturbances.push({ path: '/api/product/*', effect: 'fail', times: 2 })
  openScreen('ProductCategory', { category: 'meat', name: 'meat' })
  await press(en.tryAgain)
  await screen.findByText('Pork belly')
  await screen.findByRole('checkbox', { name: 'Pork' })
})

it('shows the badges of a product above its name and beside its price', async () => {
  const product = backEnd.world.products.find(({ sellerSkuID }) => sellerSkuID === '100116')!
  product.labels = ['NATIONAL_FLAG_FR', 'PREMIUM', 'PROMOTION']
  openScreen('ProductDetail', { item_id: 100116 })
  await screen.findByText(en.promotabs)
  const pictures = screen.UNSAFE_getAllByType(Image).map(({ props }) => props.source)
  for (const badge of ['national-flags/fr', 'premium-badge']) {
    expect(pictures).toContainEqual(expect.stringContaining(badge))
  }
})

it('reports each product that the page shows', async () => {
  openScreen('ProductDetail', { item_id: 100116 })
  await screen.findByText('SKU ID: 100116')
  navigate('ProductDetail', { item_id: 100118 })
  await screen.findByText('SKU ID: 100118')
  expect(reported('view_item')).toHaveLength(2)

  navigate('ProductDetail', { item_id: 1 })
  await screen.findByText(en.productNotFound)
})
