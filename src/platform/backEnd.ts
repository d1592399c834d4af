import { Platform } from 'react-native'

/** The address of the local back end. An Android emulator reaches its own computer by 10.0.2.2. */
const localMachine = Platform.OS === 'android' ? 'http://10.0.2.2:8787' : 'http://localhost:8787'

export const backEndAddress = process.env.EXPO_PUBLIC_BACK_END || localMachine

/** Whether customers can chat with customer service and read the notifications they were sent. */
export const hasChatAndInbox: boolean = true
