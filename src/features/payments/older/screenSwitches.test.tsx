import { screen } from '@testing-library/react-native'

import { remoteConfig } from '../../../core/remoteConfig'
import { en } from '../../../strings/texts'
import { openScreen, signInAs, startApp } from '../../../testing'
import { RefundScreenSwitch } from './screenSwitches'

it.each([
  ['enabled', en.requestARefund, false],
  ['ENABLED', en.contactCustomerServiceDescription, true],
])('a refund flag of %s shows "%s"', async (flag, text, isOlder) => {
  startApp()
  await signInAs('restaurant')
  jest.spyOn(remoteConfig, 'fetchAndActivate').mockResolvedValue(true)
  jest.spyOn(remoteConfig, 'getString').mockReturnValue(flag)
  openScreen('CreditNote', RefundScreenSwitch)
  expect(await screen.findByText(text)).toBeOnTheScreen()
  expect(screen.queryByText(en.chatWithUs) !== null).toBe(isOlder)
})
