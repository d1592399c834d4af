import type * as phone from './socialEvents'
import { recording } from './recorder'

export const socialEventsSdk = recording<typeof phone.socialEventsSdk>('social')
