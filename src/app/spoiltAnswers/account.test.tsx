import { testWithSpoiltAnswers } from './spoiltAnswers'

testWithSpoiltAnswers([
  ['MissionProgram', {}],
  ['NotificationScreen', {}],
  ['Coin', {}],
  ['OrderHistory', {}],
  ['OrderHistoryItemDetail', {}],
  ['AccountAddress', {}],
  ['PinLocation', {}],
  ['Setting', {}],
  ['AccountVerification', {}],
  ['ShippingAddress', {}],
  ['SignUpFillInformation', { form: { type: 0 } }],
  [
    'SignUpFillAddress',
    {
      form: { type: 0 },
      region: { latitude: 13.74, longitude: 100.54, latitudeDelta: 0.01, longitudeDelta: 0.01 },
    },
  ],
  ['Login', {}],
  ['VerifyPass', { email: 'restaurant@morvella.example' }],
])
