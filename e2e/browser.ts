import { chromium, type Browser, type BrowserContext, type Page } from 'playwright-core'

import type { Customer } from '../backend/seed/customers'

/** Sizes of the devices that whole-app runs and screenshots use. */
export const sizes = {
  phone: { width: 390, height: 844 },
  tablet: { width: 1024, height: 768 },
} as const

export type Size = keyof typeof sizes
export type Language = 'th' | 'en'

export interface AppOptions {
  /** Address of the page that holds the app. */
  app: string
  /** Address of the back end; the app's own address unless given. */
  backEnd?: string
  size?: Size
  language?: Language
  /** The customer who is signed in at the start; without one, it is a guest. */
  as?: { email: string; password: string }
  /** A `morvella://` link that opens the app. */
  link?: string
}

/** The e-mail address and password of a customer, for the option `as`. */
export const credentialsOf = ({ record: { email }, password }: Customer) => ({ email, password })

export const openBrowser = (executablePath: string): Promise<Browser> =>
  chromium.launch({ executablePath, args: ['--no-sandbox'] })

/** A device on which the app has never run. */
export async function newDevice(
  browser: Browser,
  { size = 'phone', language = 'th' }: Pick<AppOptions, 'size' | 'language'> = {},
): Promise<BrowserContext> {
  const device = await browser.newContext({
    viewport: sizes[size],
    deviceScaleFactor: 2,
    hasTouch: true,
    reducedMotion: 'reduce',
    locale: language === 'th' ? 'th-TH' : 'en-US',
    timezoneId: 'Asia/Bangkok',
    permissions: ['geolocation'],
    // In a kitchen at Lumphini, where we deliver.
    geolocation: { latitude: 13.7378, longitude: 100.5432 },
  })
  device.setDefaultNavigationTimeout(120_000)
  return device
}

/** Opens the app on a new device with these settings, as if it had run there before. */
export async function openApp(browser: Browser, options: AppOptions): Promise<Page> {
  const { app, language = 'th', link } = options
  const device = await newDevice(browser, options)
  await rememberOnDevice(device, options, language)
  const page = await device.newPage()
  await page.goto(link ? `${app}/#${link}` : app)
  return page
}

/** Puts into the device's storage what an earlier run would have left there. */
async function rememberOnDevice(
  device: BrowserContext,
  { app, backEnd = app, as }: AppOptions,
  langId: Language,
) {
  const records: Record<string, string> = {
    'plain.setting-mv-key': JSON.stringify({ langId }),
    'plain.tutorial': JSON.stringify({ isOpen: 'true' }),
    'plain.isPopoverEnabled': 'true',
  }
  if (as) {
    const reply = await device.request.post(`${backEnd}/baseapi/Auths/Auth`, {
      headers: { lang_id: langId },
      data: { ...as, fcm_token: null },
    })
    const session = await reply.json()
    if (!session.is_success) throw new Error(`${as.email} cannot sign in: ${session.messages}`)
    records['secure.auth-mv-key'] = JSON.stringify(session)
  }
  await device.addInitScript((entries) => {
    if (localStorage.getItem('e2e.remembered')) return
    localStorage.setItem('e2e.remembered', 'true')
    for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, value)
  }, records)
}
