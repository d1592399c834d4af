import type { Language } from './app'

/** How the charges to a card end. */
type Outcome = 'succeeded' | 'failed' | 'pending'

interface CardBehaviour {
  bank: string
  /** The bank confirms the card when it is added. */
  passesCheck: boolean
  charges: Outcome
}

/** Test cards and how they behave. Any other valid number behaves like the first one. */
const testCards: Record<string, CardBehaviour> = {
  '4242424242424242': { bank: 'Kasikornbank', passesCheck: true, charges: 'succeeded' },
  '5555555555554444': { bank: 'Bangkok Bank', passesCheck: true, charges: 'succeeded' },
  '3530111333300000': { bank: 'Krungsri', passesCheck: true, charges: 'succeeded' },
  '4000000000000002': { bank: 'Krungthai Bank', passesCheck: false, charges: 'failed' },
  '4000000000009995': { bank: 'Krungthai Bank', passesCheck: true, charges: 'failed' },
  '4000000000000077': { bank: 'SCB', passesCheck: true, charges: 'pending' },
}

const brands: [name: string, pattern: RegExp][] = [
  ['Visa', /^4(\d{12}|\d{15}|\d{18})$/],
  ['Mastercard', /^(5[1-5]\d{2}|222[1-9]|22[3-9]\d|2[3-6]\d{2}|27[01]\d|2720)\d{12}$/],
  ['JCB', /^35\d{14}$/],
]

/** A card as the gateway keeps it: never with its number or security code. */
interface GatewayCard {
  id: string
  providerData: { brand: string; last_digits: string; bank: string }
  passesCheck: boolean
  charges: Outcome
}

/** A new card that waits for its bank's confirmation. */
interface CardCheck {
  card: GatewayCard
  buyerId: number
  language: Language
}

const savedCard = (id: string, number: string): GatewayCard => ({ id, ...describeCard(number)! })

/** Brand, bank and last digits of a card, or nothing for a brand that is not taken. */
export function describeCard(number: string): Omit<GatewayCard, 'id'> | undefined {
  const [brand] = brands.find(([, pattern]) => pattern.test(number)) ?? []
  if (!brand) return undefined
  const { bank, passesCheck, charges } = testCards[number] ?? testCards['4242424242424242']
  return { providerData: { brand, last_digits: number.slice(-4), bank }, passesCheck, charges }
}

export const cardGateway = () => ({
  /** Cards that are not yet saved for a customer, by their token. */
  tokens: new Map<string, GatewayCard>(),
  checks: new Map<string, CardCheck>(),
  /** Saved cards, by the customer's id. */
  cards: new Map<number, GatewayCard[]>([
    [
      101,
      [savedCard('card_101_1', '4242424242424242'), savedCard('card_101_2', '5555555555554444')],
    ],
    [102, [savedCard('card_102_1', '3530111333300000')]],
  ]),
  /** The customer's id for each payment attempt's id that was handed out. */
  transactions: new Map<string, number>(),
})
