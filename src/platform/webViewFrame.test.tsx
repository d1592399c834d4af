import { act, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'

import { onLink } from './links'
import { forgetRecordedCalls, recordedCalls } from './recorder'
import { WebView, type WebViewProps } from './webView'

const blog = 'https://web.test/blog/'
const frame = { contentWindow: {}, src: blog }
let post: (event: object) => void
Object.assign(globalThis, {
  addEventListener: (type: string, listener: typeof post) => {
    if (type === 'message') post = listener
  },
  removeEventListener: () => {},
})

const tell = (news: object, source: object = frame.contentWindow) =>
  act(() => post({ source, origin: 'https://web.test', data: { url: blog, ...news } }))

async function open(props: WebViewProps) {
  frame.src = blog
  forgetRecordedCalls()
  render(<WebView source={{ uri: blog }} {...props} />, { createNodeMock: () => frame })
  await act(async () => {})
}

it('asks the screen before it follows a link of its page', async () => {
  const onShouldStartLoadWithRequest = jest.fn(({ url }) => url.includes('/blog/'))
  await open({ onShouldStartLoadWithRequest })
  tell({ link: 'https://web.test/business' })
  expect(frame.src).toBe(blog)
  tell({ link: `${blog}soup` }, {})
  expect(onShouldStartLoadWithRequest).toHaveBeenCalledTimes(1)
  tell({ link: `${blog}soup` })
  expect(frame.src).toBe(`${blog}soup`)
})

it('leaves links that are no web pages to the system, and those of the app to the app', async () => {
  const followed = jest.fn()
  const stop = onLink(followed)
  await open({})
  tell({ link: 'mailto:cook@web.test' })
  tell({ link: 'morvella://market/herbs' })
  stop()
  expect(frame.src).toBe(blog)
  expect(recordedCalls('links').map(({ args }) => args[0])).toEqual([
    'mailto:cook@web.test',
    'morvella://market/herbs',
  ])
  expect(followed.mock.calls).toEqual([['morvella://market/herbs']])
})

it('runs no script from a link, and asks the screen only about web pages', async () => {
  const onShouldStartLoadWithRequest = jest.fn(() => true)
  await open({ onShouldStartLoadWithRequest })
  tell({ link: 'javascript:alert(1)' })
  expect(onShouldStartLoadWithRequest).not.toHaveBeenCalled()
  expect(recordedCalls('links')).toEqual([])
  expect(frame.src).toBe(blog)
})

it('reports the address of its page, with the origin that the browser reports', async () => {
  const onNavigationStateChange = jest.fn()
  await open({ onNavigationStateChange })
  tell({ url: 'https://bank.test/blog/soup?a=1', title: 'Soup', isLoading: true })
  expect(onNavigationStateChange).toHaveBeenCalledWith(
    expect.objectContaining({ url: `${blog}soup?a=1`, title: 'Soup', loading: true }),
  )
})

it.each([
  ['shows a failure when the server cannot be reached', {}, true],
  ['shows no failure when the page has posted something', { title: 'Blog' }, false],
])('%s', async (_, news, isFailed) => {
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'))
  await open({ renderError: () => <Text>Try again</Text> })
  if ('title' in news) tell(news)
  await act(async () => screen.UNSAFE_getByType('iframe' as never).props.onLoad())
  expect(screen.queryByText('Try again') !== null).toBe(isFailed)
})
