import { recording } from './recorder'
import type * as phone from './socialEvents'

export const socialEventsSdk = recording<typeof phone.socialEventsSdk>('social')
