import { brandOf, cardErrors, formatExpiry, groupCardNumber, readExpiry } from './cardRules'

const card = { cardNumber: '4242424242424242', expired: '12/28', ccv: '123', name: 'Nok Srisuk' }
const today = new Date(2026, 11, 22)

it.each([
  ['is right', {}, {}],
  [
    'lacks everything',
    { cardNumber: '', expired: '', ccv: '', name: ' ' },
    {
      cardNumber: 'cardNumberRequired',
      expired: 'creditCard_expiry_require',
      ccv: 'creditCard_cvc_require',
      name: 'creditCard_name_require',
    },
  ],
  [
    'has a wrong check digit',
    { cardNumber: '4242424242424241' },
    { cardNumber: 'cardNumberInValid' },
  ],
  ['is a Visa of 13 digits', { cardNumber: '4222222222222' }, { cardNumber: 'cardNumberInValid' }],
  ['is a Mastercard of the newer range', { cardNumber: '2223003122003222' }, {}],
  [
    'has a brand that we do not take',
    { cardNumber: '6011000990139424' },
    { cardNumber: 'cardNumberInValid' },
  ],
  [
    'has letters in its number',
    { cardNumber: '424242424242424x' },
    { cardNumber: 'cardNumberInValid' },
  ],
  ['ends this month', { expired: '12/26' }, {}],
  ['ended last month', { expired: '11/26' }, { expired: 'creditCard_expiry_invalid' }],
  ['ends in month 13', { expired: '13/28' }, { expired: 'creditCard_expiry_invalid' }],
  ['ends in month 0', { expired: '00/28' }, { expired: 'creditCard_expiry_invalid' }],
  ['ends later than cards do', { expired: '12/82' }, { expired: 'creditCard_expiry_invalid' }],
  [
    'is typed halfway',
    { expired: '12/2', ccv: '12' },
    {
      expired: 'creditCard_expiry_invalid',
      ccv: 'creditCard_cvc_invalid',
    },
  ],
])('a card that %s', (_, fields, errors) => {
  expect(cardErrors({ ...card, ...fields }, today)).toEqual(errors)
})

it('formats number and expiry as printed on a card while they are typed', () => {
  expect(['4', '4242', '42424', '4242424242424242', '42x24'].map(groupCardNumber)).toEqual([
    '4',
    '4242',
    '4242 4',
    '4242 4242 4242 4242',
    '42x24',
  ])
  expect(['', '0', '08', '082', '08/26', '08/2', '08/267'].map(formatExpiry)).toEqual([
    '',
    '0',
    '08',
    '08/2',
    '08/26',
    '08/2',
    '08267',
  ])
  expect(readExpiry('08/27')).toEqual({ month: 8, year: 2027 })
  expect(readExpiry('')).toEqual({ month: 0, year: 0 })
})

it.each([
  ['4242424242424242', 'visa'],
  ['5555555555554444', 'mastercard'],
  ['2720990000000007', 'mastercard'],
  ['2721000000000004', undefined],
  ['3530111333300000', 'jcb'],
  ['42424242', undefined],
])('the brand of %s is %s', (cardNumber, brand) => {
  expect(brandOf(cardNumber)).toBe(brand)
})
