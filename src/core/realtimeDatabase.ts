import type { ForceUpdate } from '../dialogs/ForceUpdateManager'
import type { Maintenance } from '../dialogs/MaintenanceManager'
import { deviceOs } from '../platform/device'
import type { NavState } from '../state/nav'
import { database, isNodeKey } from './database'
import { getDeviceInfo } from './device'
import { logError } from './log'

/**
 * What the back office announces about maintenance and required updates. A missing field announces
 * nothing.
 */
export type MaintenanceFlag = Partial<Maintenance> & { forceUpdate?: ForceUpdate | null }

/**
 * The entries of a stored list. Firebase has no lists: one that has lost entries comes back with
 * gaps, or as a record with positions as keys.
 */
export const entriesOf = <Item>(entries?: readonly Item[] | null): Item[] =>
  Object.values(entries ?? []).filter((entry) => entry !== undefined && entry !== null)

/** A payment by bank app. Status 4: the result is ready, 5: pay again, 6: the app has seen it. */
export interface PayplusRecord {
  status?: number
  [field: string]: unknown
}

type Listener<Value> = (value: Value) => void

/**
 * The function that stops listening, by node. Each node has one listener: a new one replaces the
 * old one.
 */
const listeners = new Map<string, () => void>()

function leave(node: string | undefined) {
  if (node === undefined) return
  listeners.get(node)?.()
  listeners.delete(node)
}

/** Returns a function that stops this listener, but not one that has replaced it. */
function listenToChild<Value>(node: string, which: 'first' | 'last', listener: Listener<Value>) {
  leave(node)
  const stop = database.listenToChild(node, which, listener)
  listeners.set(node, stop)
  return () => {
    if (listeners.get(node) === stop) leave(node)
  }
}

function write(node: string, value: unknown): Promise<void> {
  const written = database.set(node, value)
  written.catch((error) => logError('realtimeDatabase', error))
  return written
}

let userId: string | number | undefined
let isDeviceWritten = false
let appNode: string | undefined
let triggerNode: string | undefined
let slipNode: string | undefined
let payment2c2pNode: string | undefined

/** The customer's node below `kind`, or undefined while nobody is signed in. */
const userNode = (kind: string) => (isNodeKey(userId) ? `${kind}/${userId}` : undefined)

function loadSlip(listener: Listener<number>) {
  slipNode = userNode('slips')
  return slipNode ? listenToChild(slipNode, 'last', listener) : () => {}
}

function closeSlip() {
  leave(slipNode)
  slipNode = undefined
}

/**
 * The nodes that the back office and the app share. Listeners hear the present value at once and
 * every change after it.
 */
export const RealtimeDatabaseService = {
  setUserId(id: string | number | undefined) {
    userId = id
    isDeviceWritten = false
  },

  /**
   * Listens to the node that `updateScreen` writes to. Before this call, `updateScreen` writes
   * nothing.
   */
  loadMessages(listener: Listener<unknown>) {
    appNode = userNode(`app/${deviceOs()}`)
    if (appNode) listenToChild(appNode, 'last', listener)
  },

  /** Tells the back office which screen is open, and once per customer which device is used. */
  updateScreen({ routeName, lastRouteName }: NavState) {
    if (!appNode) return
    void write(`${appNode}/last_screen`, {
      routeName: routeName ?? null,
      lastRouteName: lastRouteName ?? null,
      updated_date: Math.floor(Date.now() / 1000),
    })
    if (isDeviceWritten) return
    isDeviceWritten = true
    void write(`${appNode}/device_info`, getDeviceInfo())
  },

  /**
   * The back office asks for a restart by writing the value 1, and the app resets it at once. Wait
   * for `takenBack` before you restart: otherwise the next start finds the same request again.
   */
  loadTrigger(listener: (value: unknown, takenBack: Promise<void>) => void) {
    const node = userNode('update')
    triggerNode = node
    if (!node) return
    listenToChild(node, 'last', (value) => listener(value, write(`${node}/force_restart`, false)))
  },

  /**
   * Status of the last payment slip. 1: under review, 2 or 3: reviewed. Returns a function that stops
   * this listener; `closeSlip` stops whichever is there.
   */
  loadSlip,
  /**
   * `loadSlip` for the root of the app. When a screen calls `loadSlip`, that listener takes the
   * place of this one.
   */
  loadSlipGlobal: loadSlip,
  closeSlip,

  /** Listens to the last payment by bank app. The listener gets null while there is none. */
  loadPayplus(listener: Listener<PayplusRecord | null>) {
    const node = userNode('payplus')
    if (!node) return
    leave(node)
    // The whole node would not tell: on phones, its entries come in any order.
    const hear = (payments: PayplusRecord[] | null) => listener(entriesOf(payments).at(-1) ?? null)
    listeners.set(node, database.listenToLast(node, hear))
  },

  ackPayplus(payment: PayplusRecord) {
    const node = userNode('payplus')
    if (node) void write(`${node}/payment`, payment)
  },

  /** Listens to the status of one card payment, in the gateway's own words. */
  load2c2pPayment(transactionId: string | number, listener: Listener<string>) {
    const node = userNode('payment_2c2p')
    if (!node || !isNodeKey(transactionId)) return
    payment2c2pNode = `${node}/${transactionId}`
    listenToChild(payment2c2pNode, 'first', listener)
  },

  closePayment2c2pPayment() {
    leave(payment2c2pNode)
    payment2c2pNode = undefined
  },

  subScribeMaintenanceFlag(listener: Listener<MaintenanceFlag | null>) {
    const node = 'maintenanceFlag/data'
    leave(node)
    listeners.set(node, database.listen(node, listener))
  },

  /** Stops the listeners that the root of the app has started. */
  close() {
    leave(appNode)
    leave(triggerNode)
    appNode = triggerNode = undefined
    closeSlip()
  },
}
