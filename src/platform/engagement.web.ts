import type * as phone from './engagement'
import { record, recording } from './recorder'

const recorded = recording<typeof phone.engagementSdk>('engagement')

let user = ''
/** The id of the customer whose messages the inbox shows. On phones the SDK remembers it. */
export const engagementUser = () => user

export const engagementSdk = new Proxy(recorded, {
  get(sdk, call: keyof typeof recorded) {
    if (call === 'logout') user = ''
    return call === 'identifyUser'
      ? (id: string) => {
          user = id
          sdk.identifyUser(id)
        }
      : sdk[call]
  },
})

export const startEngagement: typeof phone.startEngagement = (appId) =>
  record('engagement', 'initialize', appId)

/** The same numbers as in the SDK. */
export const MoEAppStatus = { Install: 0, Update: 1 } as const

export class MoEGeoLocation {
  constructor(
    readonly latitude: number,
    readonly longitude: number,
  ) {}
}

/** Like the SDK's own, but with attributes that can be read in the log. */
export class MoEProperties {
  readonly attributes: { [name: string]: unknown } = {}

  addAttribute(name: string, value: unknown) {
    if (value !== undefined && value !== null) this.attributes[name] = value
  }
  addDateAttribute = this.addAttribute
  addLocationAttribute = this.addAttribute
}
