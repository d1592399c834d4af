import { readFileSync } from 'node:fs'
import path from 'node:path'
import vm from 'node:vm'

import type { BackEnd } from '../../backend/server'

export type System = 'android' | 'ios'

/** What outlives the app: its files, and the phone's key store. */
export interface Memory {
  files: Record<string, Map<string, string>>
  keys: Map<string, string>
}

interface View {
  id: number
  type: string
  props: { text?: string; accessibilityLabel?: string }
  instance: { memoizedProps?: { onClick?: unknown } }
  children: View[]
}

interface PhoneOptions {
  backEnd: BackEnd
  system: System
  memory?: Memory
  link?: string
}

interface NewWindowOptions {
  newLink?: string
  endsOldAfter?: () => Promise<unknown>
}

const PATIENCE_MS = 60_000

const textOf = ({ props, children }: View): string => props.text ?? children.map(textOf).join('')

/** Each view as a list: the view itself, then its parents from the innermost to the outermost. */
const withParents = (views: View[], parents: View[] = []): View[][] =>
  views.flatMap((view) => [[view, ...parents], ...withParents(view.children, [view, ...parents])])

/**
 * Runs the phone build of the app in Node, with `nativeSide.js` in place of the native code. Errors
 * and warnings are collected in `complaints`.
 */
export function startApp({ backEnd, system, memory, link }: PhoneOptions) {
  const complaints: string[] = []
  const callable: Record<string, () => Record<string, (...values: unknown[]) => void>> = {}
  const { files, keys }: Memory = memory ?? { files: {}, keys: new Map() }
  const alerts: string[] = []
  let shown: View[] = []
  let rootTag = 1
  let isRestarted = false
  let isBehind = false
  let requestsUnderWay = 0
  let hasEnded = false

  function emit(event: string, value: unknown) {
    if (!hasEnded) callable.RCTDeviceEventEmitter().emit(event, value)
  }

  async function send(
    id: number,
    method: string,
    url: string,
    headers: [string, string][],
    data?: { string?: string },
  ) {
    if (hasEnded) return
    const address = url.replace(/^http:\/\/(10\.0\.2\.2|localhost):8787/, backEnd.url)
    requestsUnderWay += 1
    try {
      const body = method === 'GET' ? undefined : data?.string
      const reply = await fetch(address, { method, headers, body })
      const text = await reply.text()
      emit('didReceiveNetworkResponse', [id, reply.status, Object.fromEntries(reply.headers), url])
      emit('didReceiveNetworkData', [id, text])
      emit('didCompleteNetworkResponse', [id, null, false])
    } catch (error) {
      emit('didCompleteNetworkResponse', [id, String(error), false])
    } finally {
      requestsUnderWay -= 1
    }
  }

  /** Views that were checked already. A changed view is a new object, so it is checked again. */
  const checked = new WeakSet<View>()
  function check(view: View) {
    if (checked.has(view)) return
    checked.add(view)
    for (const child of view.children) {
      // Phones end an app that shows text outside a Text component.
      const isLoose = child.type === 'RCTRawText' && !view.type.endsWith('Text')
      if (isLoose) complaints.push(`"${child.props.text}" lies in no text, but in ${view.type}`)
      check(child)
    }
  }

  const phone = {
    ...{ system, files, keys, link, callable, send, requests: 0 },
    handle: (_instance: unknown, _event: string, _values: object) => {},
    complain: (text: string) => complaints.push(text),
    restart: () => (isRestarted = true),
    show(views: View[], tag: number) {
      if (tag !== rootTag) return
      shown = views
      views.forEach(check)
    },
    /** Both systems drop an alert that comes while another app is in front. */
    alert(words: (string | undefined)[], pressMainButton: () => void) {
      if (isBehind) return
      alerts.push(words.filter(Boolean).join(': '))
      setTimeout(pressMainButton)
    },
  }
  const timer =
    (start: typeof setTimeout | typeof setInterval) =>
    (action: (...values: unknown[]) => void, ms?: number, ...values: unknown[]) =>
      Number(start(() => hasEnded || action(...values), ms).unref())
  const world = vm.createContext({
    ...{ phone, clearTimeout, clearInterval, queueMicrotask, TextEncoder, btoa, atob },
    setTimeout: timer(setTimeout),
    setInterval: timer(setInterval),
  })
  for (const filename of [path.join(__dirname, 'nativeSide.js'), `dist/phones/${system}.js`]) {
    vm.runInContext(readFileSync(filename, 'utf8'), world, { filename })
  }
  const startScreens = () =>
    callable.AppRegistry().runApplication('main', { rootTag, initialProps: {}, fabric: true })
  startScreens()

  async function until<Found>(find: () => Found | undefined | false, wanted: string) {
    const end = Date.now() + PATIENCE_MS
    while (Date.now() < end) {
      const found = find()
      if (found) return found
      await new Promise((resolve) => setTimeout(resolve, 100))
    }
    const texts = withParents(shown).flatMap(([{ props }]) => props.text ?? [])
    throw new Error([`No ${wanted} on the phone`, ...complaints, texts.join(' | ')].join('\n'))
  }

  /** Waits for a label or text. The last match is the one in front; it comes with its parents. */
  const see = (name: string) =>
    until(
      () =>
        withParents(shown).findLast(
          ([view]) =>
            view.props.accessibilityLabel === name ||
            (view.type === 'RCTText' && textOf(view) === name),
        ),
      name,
    )

  return {
    complaints,
    /** The alerts that the customer has seen. */
    alerts,
    memory: { files, keys },
    see,
    async press(name: string) {
      const views = await see(name)
      const target = views.find(({ instance }) => instance.memoizedProps?.onClick)
      if (!target) throw new Error(`${name} takes no press`)
      phone.handle(target.instance, 'topClick', { target: target.id })
    },
    async type(name: string, text: string) {
      const [{ id, instance }] = await see(name)
      phone.handle(instance, 'topChange', { target: id, text, eventCount: 1 })
    },
    follow: (url: string) => emit('url', { url }),
    restarted: () => until(() => isRestarted, 'restart'),
    alerted: (title: string) =>
      until(() => alerts.some((words) => words.startsWith(title)), `alert "${title}"`),
    /** The customer goes to another app. Resolves when this one has got all its answers. */
    async leave() {
      emit('appStateDidChange', { app_state: 'background' })
      isBehind = true
      let silence = 0
      // An answer can lead to another request.
      await until(() => (silence = requestsUnderWay > 0 ? 0 : silence + 1) > 3, 'end of requests')
    },
    comeBack() {
      isBehind = false
      emit('appStateDidChange', { app_state: 'active' })
    },
    /**
     * Android makes the window anew, such as for another font size, while the app's code goes on.
     * The old screens end before the new ones start, or late: after `endsOldAfter`.
     */
    async renewWindow({ newLink, endsOldAfter }: NewWindowOptions = {}) {
      const endOld = `RN$stopSurface(${rootTag})`
      rootTag += 10
      shown = []
      phone.link = newLink
      if (!endsOldAfter) vm.runInContext(endOld, world)
      startScreens()
      if (!endsOldAfter) return
      await endsOldAfter()
      vm.runInContext(endOld, world)
    },
    /** The system ends the app without a word to its code. */
    end: () => void (hasEnded = true),
  }
}
