import { FlashList as PhoneList } from '@shopify/flash-list'

/** On an iPhone, a field that somebody types into would otherwise stay below the keyboard. */
export const FlashList = ((list) => (
  <PhoneList automaticallyAdjustKeyboardInsets {...list} />
)) as typeof PhoneList
