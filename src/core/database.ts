import { connectDatabase } from '../platform/realtimeDatabase'
import { FIREBASE_CONFIG } from './config'

/** The realtime database that the back office and the app share. */
export const database = connectDatabase(FIREBASE_CONFIG)

/**
 * Whether an id can be the key of a node. Firebase refuses some characters, and a "/" would lead to
 * another customer's node.
 */
export const isNodeKey = (id: unknown): id is string | number =>
  (typeof id === 'string' || typeof id === 'number') && /^[^/.#$[\]]+$/.test(String(id))
