import { useAlcoholDisclaimerStore } from './disclaimer'

const notice = () => useAlcoholDisclaimerStore.getState()

beforeEach(() => useAlcoholDisclaimerStore.setState(useAlcoholDisclaimerStore.getInitialState()))

it('calls the waiting `add` once when the notice is accepted', () => {
  const add = jest.fn()
  const forgotten = jest.fn()
  notice().validateProductItem({ isInvalid: true, add: forgotten })
  notice().forgetWaitingAdd()
  notice().validateProductItem({ isInvalid: true, add })
  expect(localStorage.getItem(keyOfStore())).not.toContain('waitingAdd')

  notice().setAlcoholDisclaimerAccepted(true)
  notice().setAlcoholDisclaimerAccepted(true)
  expect(add).toHaveBeenCalledTimes(1)
  expect(forgotten).not.toHaveBeenCalled()
})

const keyOfStore = () =>
  Array.from({ length: localStorage.length }, (_, index) => localStorage.key(index) ?? '').find(
    (key) => key.endsWith('disclaimer-storage'),
  ) ?? ''

it.each([
  ['has a listed id, compared as text', { alcoholMatchIds: ['7', 9] }, { itemId: 7 }, true],
  ['has no listed id', { alcoholMatchIds: [] }, { itemId: 7 }, false],
  ['was accepted before', { alcoholMatchIds: [7], alcoholAccepted: true }, { itemId: 7 }, false],
  ['is alcohol by its label', { alcoholAccepted: true }, { isInvalid: true }, true],
])('an item that %s', (_, state, validation, isInvalid) => {
  useAlcoholDisclaimerStore.setState(state)
  notice().validateProductItem(validation)
  expect(notice()).toMatchObject({ isInvalid, isValidated: true })
})
