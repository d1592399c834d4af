import type { World } from '../backend/world'
import type { Strings } from '../src/strings/texts'
import { buttons, type Shopper } from './shopper'

export type NewcomerKind = 'restaurant' | 'invited' | 'household'

export interface Newcomer {
  kind: NewcomerKind
  email: string
  password: string
  /** The phone number as the customer types it. */
  phone: string
  /** Whether the map finds no address for the pinned place, so that the customer types it. */
  isPlaceUnknown?: boolean
}

export const newcomer = (kind: NewcomerKind): Newcomer => ({
  kind,
  email: 'new@customer.example',
  password: 'Newcomer2026',
  phone: '0855555555',
})

export const accountsOf = ({ customers }: World, { email }: Newcomer) =>
  customers.filter(({ record }) => record.email === email)

const pickers = (texts: Strings) => [
  texts.register_restype_label,
  texts.register_pay_label,
  texts.register_branch_label,
]

/** Chooses the first entry of a list. If the list could not be loaded, asks for it again. */
async function chooseFirst({ page, texts }: Shopper, field: string) {
  const list = page.locator('[aria-modal=true]')
  const first = list.getByRole('radio').first()
  const tryAgain = list.getByRole('button', { name: texts.tryAgain })
  await page.getByRole('combobox', { name: new RegExp(`^${field},`) }).click()
  await first.or(tryAgain).waitFor()
  if (await tryAgain.isVisible()) await tryAgain.click()
  await first.click()
  await first.waitFor({ state: 'detached' })
}

async function describeBusiness(shopper: Shopper, isInvited: boolean) {
  const { page, texts } = shopper
  const type = (label: string, text: string) =>
    page.getByRole('textbox', { name: label.trim(), exact: true }).fill(text)
  if (!isInvited) {
    await type(texts.resName, 'Green Kitchen')
    for (const field of pickers(texts)) await chooseFirst(shopper, field)
  }
  await type(texts.companyName, 'Green Kitchen Co., Ltd.')
  await type(texts.companyNo, '0105561000999')
  await type(texts.companyAddress, '1 Silom Road')
}

async function describePerson({ page, texts }: Shopper) {
  const type = (label: string, text: string) =>
    page.getByRole('textbox', { name: label, exact: true }).fill(text)
  await type(texts.individualFirstName, 'Somchai')
  await type(texts.individualLastName, 'Jaidee')
  await type(texts.individualIdNo, '1234567890121')
}

/** From the welcome page to the market, through every step of the registration. */
export async function register(
  shopper: Shopper,
  { kind, email, password, phone, isPlaceUnknown = false }: Newcomer,
  { oneTimeCodes }: World,
) {
  const { page, texts, step } = shopper
  const press = buttons(shopper)
  const button = (name: string) => page.getByRole('button', { name, exact: true, disabled: false })
  const textbox = (name: string) => page.getByRole('textbox', { name: name.trim(), exact: true })
  const next = () => button(texts.next).click()
  const cards = {
    restaurant: texts.restaurantNotRefCodeType,
    invited: texts.restaurantRefCodeType,
    household: texts.householdType,
  }
  const card = page.getByText(cards[kind].description)
  const emailField = textbox(texts.email)
  const codeField = textbox(texts.signUpOtp)
  const billing = textbox(kind === 'household' ? texts.individualFirstName : texts.companyName)

  await step('begin to register', () => button(texts.register).click(), card)
  if (kind === 'invited') {
    const referralCode = textbox(texts.invitationCode)
    await step('choose who registers', () => card.click(), referralCode)
    await referralCode.fill('krua7')
    await step('send the referral code', () => button(texts.submit).click(), emailField)
  } else {
    await step('choose who registers', () => card.click(), emailField)
  }

  await emailField.fill(email)
  await textbox(texts.password).fill(password)
  const phoneField = textbox(texts.signUpTitles.SignUpFillPhoneNumber)
  await step('send the e-mail', next, phoneField)

  await phoneField.fill(phone)
  const receiver = phone.replace(/^0/, '+66')
  // Forget the code of an earlier attempt, so that the loop below waits for the new one.
  oneTimeCodes.delete(receiver)
  await step('send the phone number', next, codeField)
  while (!oneTimeCodes.has(receiver)) await page.waitForTimeout(50)
  async function typeCode() {
    await codeField.clear()
    await codeField.fill(oneTimeCodes.get(receiver)!)
  }
  await step('send the code', typeCode, billing)

  if (kind === 'household') await describePerson(shopper)
  else await describeBusiness(shopper, kind === 'invited')
  await step('send the bills’ address', next, page.getByTestId('location-map'))

  await step('pin the place', next, textbox(texts.houseNumber))
  if (isPlaceUnknown) {
    await textbox(texts.houseNumber).fill('99')
    const areas = [texts.zoneProvince, texts.zoneDistrict, texts.zoneSubDistrict]
    for (const field of areas) await chooseFirst(shopper, field)
  } else {
    await page.getByRole('combobox', { name: /Lumphini|ลุมพินี/ }).waitFor()
  }
  await page.getByRole('checkbox').click()
  await step('register', next, button(texts.button.accept))
  await step('agree to news', () => button(texts.button.accept).click(), press.marketTab)
}
