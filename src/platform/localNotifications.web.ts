import type * as phone from './localNotifications'
import { record } from './recorder'

export const createChannel: typeof phone.createChannel = async (channel) =>
  record('notifications', 'createChannel', channel)

export const postNotification: typeof phone.postNotification = async (notification) =>
  record('notifications', 'postNotification', notification)

export const dismissNotifications: typeof phone.dismissNotifications = async () =>
  record('notifications', 'dismissNotifications')

/** Browsers show no notifications of this app. */
export const getInitialNotification: typeof phone.getInitialNotification = async () => null
export const onNotificationReceived: typeof phone.onNotificationReceived = () => {}
export const onNotificationOpened: typeof phone.onNotificationOpened = () => () => {}
