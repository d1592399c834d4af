/** Pull to refresh, as a scroll view or list takes it in `refreshControl`. */
export { RefreshControl } from 'react-native'
