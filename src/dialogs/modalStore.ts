import { create } from 'zustand'

import { logError } from '../core/log'
import { RouteName } from '../core/routes'
import { onCustomerChange } from '../state/customerChange'

export const ModalTypes = {
  NETWORK_STATUS: 'NETWORK_STATUS',
  FORCE_UPDATE: 'FORCE_UPDATE',
  MAINTENANCE: 'MAINTENANCE',
  OVER_DUE: 'OVER_DUE',
  CONSENT: 'CONSENT',
  STAY_UPDATE: 'STAY_UPDATE',
  NOTIFICATION_POPOVER: 'NOTIFICATION_POPOVER',
} as const
export type ModalType = (typeof ModalTypes)[keyof typeof ModalTypes]

/** The higher number wins. */
export const ModalPriority = { LOW: 0, MEDIUM: 1, HIGH: 2, HIGHEST: 3 } as const

export interface ModalItem {
  /** The list holds one item of each type. */
  type: ModalType
  priority: (typeof ModalPriority)[keyof typeof ModalPriority]
  /** The routes on which the dialog may show. */
  targetRoute: readonly string[]
}

interface ModalManagerState {
  /** The dialogs that are due, in the order in which they fell due. */
  modalList: readonly ModalItem[]
  activeIndex: number
  addModal: (item: ModalItem) => void
  removeModal: (item: Pick<ModalItem, 'type'>) => void
  setModalList: (modalList: readonly ModalItem[]) => void
  setActiveIndex: (activeIndex: number) => void
  resetUseModalManagerStore: () => void
}

const initial = { modalList: [] as readonly ModalItem[], activeIndex: -1 }

export const useModalManagerStore = create<ModalManagerState>()((set, get) => ({
  ...initial,

  addModal(item) {
    const types = Object.values(ModalTypes)
    if (!types.includes(item.type)) {
      const message = `The modal type must be: ${types.join()} but got: ${item.type}`
      logError('addModal', new Error(message))
      return
    }
    const { modalList } = get()
    if (modalList.some(({ type }) => type === item.type)) return
    set({ modalList: [...modalList, item] })
  },

  removeModal(item) {
    const { modalList } = get()
    if (!modalList.some(({ type }) => type === item.type)) return
    set({ modalList: modalList.filter(({ type }) => type !== item.type) })
  },

  setModalList: (modalList) => set({ modalList }),
  setActiveIndex: (activeIndex) => set({ activeIndex }),

  resetUseModalManagerStore() {
    const { modalList, activeIndex } = get()
    if (modalList.length > 0 || activeIndex !== initial.activeIndex) set(initial)
  },
}))

/**
 * True while the customer is already told that the connection is lost, so other messages can leave
 * that out.
 */
export const isConnectionLost = () =>
  useModalManagerStore.getState().modalList.some(({ type }) => type === ModalTypes.NETWORK_STATUS)

/** Dialogs about the app itself. They stay due when another customer signs in. */
const forEverybody: ModalType[] = [
  ModalTypes.NETWORK_STATUS,
  ModalTypes.FORCE_UPDATE,
  ModalTypes.MAINTENANCE,
]

onCustomerChange((customerId) => {
  const { modalList, setModalList, resetUseModalManagerStore } = useModalManagerStore.getState()
  if (customerId) setModalList(modalList.filter(({ type }) => forEverybody.includes(type)))
  else resetUseModalManagerStore()
})

/**
 * The dialog to show on a route: the most important one, of equal ones the first that fell due. The
 * notification pop-over belongs to the bell, which shows it when nothing else is due.
 */
export function dialogFor(modalList: readonly ModalItem[], routeName: string) {
  const isOn = ({ type, targetRoute }: ModalItem) =>
    type !== ModalTypes.NOTIFICATION_POPOVER &&
    (targetRoute.includes(routeName) || targetRoute.includes(RouteName.ALL))
  return modalList.filter(isOn).sort((a, b) => b.priority - a.priority)[0]?.type
}
