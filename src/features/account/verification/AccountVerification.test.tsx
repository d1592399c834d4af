import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { createBackEnd } from '../../../../backend/server'
import {
  pickFile,
  pickPhoto,
  shrinkPhoto,
  takeContent,
  type PickedFile,
} from '../../../platform/files'
import { en } from '../../../strings/texts'
import { openScreen, signInAs, startApp } from '../../../testing'
import { AccountVerification } from './AccountVerification'

jest.mock('../../../platform/files', () => ({
  pickFile: jest.fn(),
  pickPhoto: jest.fn(),
  shrinkPhoto: jest.fn(),
  takeContent: jest.fn(),
  discard: jest.fn(),
}))

const MB = 1024 * 1024
const jpeg = Buffer.from('ffd8ffe000', 'hex').toString('base64')
const photo = (fields: Partial<PickedFile> = {}): PickedFile => ({
  uri: 'file:///cache/1',
  name: 'photo.jpg',
  type: 'image/jpeg',
  size: MB,
  ...fields,
})

let backEnd: ReturnType<typeof createBackEnd>
const customer = (who: 0 | 1) => backEnd.world.customers[who]

async function open(who: 'restaurant' | 'household') {
  backEnd = startApp()
  if (who === 'household') customer(1).verification.status = 'UNVERIFIED'
  await signInAs(who)
  openScreen('AccountVerification', AccountVerification)
  await screen.findByText(en.verifyStatus1)
}

const field = (name: string) => screen.getByRole('button', { name })
const submit = () => fireEvent.press(field(en.submit))
const files = () => screen.queryAllByRole('button', { name: /^Delete/ })

async function give(name: string, picked: PickedFile, source = en.fileUploadModal.photoSelect) {
  jest.mocked(pickPhoto).mockResolvedValueOnce(picked)
  jest.mocked(pickFile).mockResolvedValueOnce(picked)
  const before = files().length
  fireEvent.press(field(name))
  fireEvent.press(await screen.findByText(source))
  await waitFor(() => expect(files()).toHaveLength(before + 1))
  await act(async () => {})
}

beforeEach(() => {
  jest.mocked(takeContent).mockResolvedValue(jpeg)
  jest.mocked(pickPhoto).mockReset()
  jest.mocked(pickFile).mockReset()
})

it('asks a company for all required documents, and sends them', async () => {
  await open('restaurant')
  submit()
  for (const text of [
    en.errors.shippingAddress.required,
    en.pleaseUploadImage,
    en.pleaseUploadNationalIdCard,
    en.pleaseUploadCompanyCertificate,
  ]) {
    expect(screen.getByText(text)).toBeOnTheScreen()
  }

  fireEvent.changeText(screen.getByLabelText(en.titleAccountValidation1), '88/2 Soi Lang Suan')
  await give(en.titleAccountValidation2, photo())
  await give(en.titleAccountValidation3, photo())
  await give(en.titleAccountValidation4, photo(), en.fileUploadModal.fileSelect)
  submit()
  expect(await screen.findByText(en.verifyStatus3)).toBeOnTheScreen()
  expect(screen.getByText('88/2 Soi Lang Suan')).toBeOnTheScreen()
  expect(customer(0).verification.documents).toEqual([
    'STORE_FRONT_IMAGE',
    'NATIONAL_ID_CARD',
    'COMPANY_CERTIFICATE',
  ])
})

it('shrinks large photos, and does not send unusable files', async () => {
  await open('household')
  expect(screen.queryByRole('button', { name: en.titleAccountValidation2 })).toBeNull()
  fireEvent.changeText(screen.getByLabelText(en.titleAccountValidation1), '19 Convent Road')

  for (const [picked, error] of [
    [photo({ type: 'application/pdf', size: 3 * MB }), en.uploadFileErrorSize],
    [photo({ type: 'image/heic' }), en.uploadFileError],
  ] as const) {
    await give(en.titleAccountValidation3, picked)
    expect(screen.getByText(error)).toBeOnTheScreen()
    submit()
    fireEvent.press(files()[0])
    expect(screen.queryByText(error)).toBeNull()
  }
  expect(customer(1).verification.status).toBe('UNVERIFIED')

  jest.mocked(shrinkPhoto).mockResolvedValueOnce(photo({ name: 'small.jpg' }))
  await give(en.titleAccountValidation3, photo({ size: 10 * MB, type: 'image/png' }))
  expect(shrinkPhoto).toHaveBeenCalledWith(expect.anything(), { longestSide: 1920, quality: 0.99 })
  submit()
  expect(await screen.findByText(en.verifyStatus3)).toBeOnTheScreen()
})

it('can send refused documents again, and checks after a lost reply whether they have arrived', async () => {
  await open('household')
  fireEvent.changeText(screen.getByLabelText(en.titleAccountValidation1), '19 Convent Road')
  await give(en.titleAccountValidation3, photo())
  const path = '*/request-verifications'

  backEnd.world.disturbances.push({ path, effect: 'fail', times: 1 })
  submit()
  expect(await screen.findByText(en.uploadFileError)).toBeOnTheScreen()

  backEnd.world.disturbances.push({ path, effect: 'dropAnswer', times: 1 })
  submit()
  expect(await screen.findByText(en.verifyStatus3)).toBeOnTheScreen()
})

it('offers to try again when the status cannot be loaded', async () => {
  const { world } = startApp()
  await signInAs('household')
  world.disturbances.push({ path: '*/kyc-workflow/customers', effect: 'fail', times: 1 })
  openScreen('AccountVerification', AccountVerification)
  const { verification } = world.customers[1]
  const { status } = verification
  verification.status = 'OF_A_LATER_VERSION' as never
  fireEvent.press(await screen.findByText(en.tryAgain))
  await waitFor(() => expect(screen.queryByTestId('loading-overlay')).toBeNull())
  verification.status = status
  fireEvent.press(screen.getByText(en.tryAgain))
  expect(await screen.findByText(en.verifyStatus3)).toBeOnTheScreen()
})
