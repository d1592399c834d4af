import { Linking } from 'react-native'

const { onLink, openUrl } = jest.requireActual<typeof import('./links')>('./links.ts')

it("keeps the app's own links within the app, where no other one can take them", async () => {
  const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined as never)
  const followed = jest.fn()
  const stop = onLink(followed)
  await openUrl('Morvella://payment/PaymentResult/7')
  await openUrl('https://web.test/?from=morvella://market')
  stop()
  expect(followed.mock.calls).toEqual([['Morvella://payment/PaymentResult/7']])
  expect(opened.mock.calls).toEqual([['https://web.test/?from=morvella://market']])
})
