import { Platform } from 'react-native'

/** Where the local back end is: an Android emulator reaches its own machine by this address. */
const localMachine = Platform.OS === 'android' ? 'http://10.0.2.2:8787' : 'http://localhost:8787'

export const backEndAddress = process.env.EXPO_PUBLIC_BACK_END || localMachine
