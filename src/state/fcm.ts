/** The push token of this device. */
interface FcmState {
  fcm?: string
}

export function setFcmState(data: FcmState) {
  return { type: 'SET_FCM_STATE' as const, data }
}

export function fcm(state: FcmState = {}, action: ReturnType<typeof setFcmState>): FcmState {
  return action.type === 'SET_FCM_STATE' ? action.data : state
}
