import {
  ModalPriority,
  ModalTypes,
  dialogFor,
  useModalManagerStore,
  type ModalItem,
  type ModalType,
} from './modalStore'
import { dueUpdate } from './updateRules'

const item = (type: ModalType, priority: ModalItem['priority'], ...targetRoute: string[]) => ({
  type,
  priority,
  targetRoute,
})
const maintenance = item('MAINTENANCE', ModalPriority.HIGHEST, 'Payment')
const update = item('FORCE_UPDATE', ModalPriority.HIGH, 'All')
const overdue = item('OVER_DUE', ModalPriority.HIGH, 'Market', 'OrderHistory')
const popover = item('NOTIFICATION_POPOVER', ModalPriority.LOW, 'Market')
const consent = item('CONSENT', ModalPriority.LOW, 'Market')

it.each([
  ['the most important one', [update, maintenance], 'Payment', 'MAINTENANCE'],
  ['only what is meant for the route', [maintenance, overdue], 'Cart', undefined],
  ['of equal ones the first that fell due', [overdue, update], 'Market', 'OVER_DUE'],
  ['never the pop-over, which the bell draws', [popover, consent], 'Market', 'CONSENT'],
])('shows %s', (_, modalList, routeName, shown) => {
  expect(dialogFor(modalList, routeName)).toBe(shown)
})

it('holds one dialog of each type and notifies subscribers only of changes', () => {
  const { addModal, removeModal, resetUseModalManagerStore } = useModalManagerStore.getState()
  const hear = jest.fn()
  useModalManagerStore.subscribe(hear)

  addModal(update)
  addModal({ ...update, targetRoute: ['Market'] })
  removeModal(overdue)
  expect(useModalManagerStore.getState().modalList).toEqual([update])
  expect(hear).toHaveBeenCalledTimes(1)

  resetUseModalManagerStore()
  resetUseModalManagerStore()
  expect(hear).toHaveBeenCalledTimes(2)
})

it('refuses an unknown type, and logs it', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {})
  useModalManagerStore.getState().addModal({ ...update, type: 'PARTY' as ModalType })
  expect(useModalManagerStore.getState().modalList).toEqual([])
  expect(warn.mock.lastCall?.join(' ')).toContain(
    `The modal type must be: ${Object.keys(ModalTypes).join()} but got: PARTY`,
  )
})

const hard = (version: string | number, enabled = true) => ({
  type: 'HARD' as const,
  version,
  enabled,
})
const soft = (version: string, enabled = true) => ({ type: 'SOFT' as const, version, enabled })

it.each([
  ['the first rule applies', [hard('5.0.0'), soft('4.13.0')], 'HARD'],
  ['only the second applies', [hard('4.10.0'), soft('4.13.0')], 'SOFT'],
  ['the first is switched off', [hard('5.0.0', false), soft('4.13')], 'SOFT'],
  ['the installed version is the wanted one', [hard('4.12.0')], undefined],
  ['the wanted version has more digits', [hard('4.9.9'), soft('4.12.0.1')], 'SOFT'],
  ['the version cannot be read', [hard('latest'), soft('')], undefined],
  ['the version is stored as a number', [hard(5)], 'HARD'],
  ['only a third rule applies', [hard('1'), soft('1'), hard('9')], undefined],
])('asks version 4.12.0 for an update when %s: %#', (_, entries, type) => {
  expect(dueUpdate(entries, '4.12.0')?.type).toBe(type)
})
