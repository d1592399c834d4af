import type * as phone from './engagement'
import { record, recording } from './recorder'

export const engagementSdk = recording<typeof phone.engagementSdk>('engagement')

export const startEngagement: typeof phone.startEngagement = (appId) =>
  record('engagement', 'initialize', appId)

/** As the SDK numbers them. */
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
