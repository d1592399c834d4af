/** The chat SDK brings no types; these are the parts of it that the app calls. */
declare module 'react-native-freshchat-sdk' {
  type ReportFailure = (error: unknown) => void

  export const Freshchat: {
    EVENT_UNREAD_MESSAGE_COUNT_CHANGED: string
    EVENT_USER_RESTORE_ID_GENERATED: string
    init(config: FreshchatConfig): void
    setNotificationConfig(config: FreshchatNotificationConfig): void
    setUser(user: FreshchatUser, onFailure: ReportFailure): void
    setUserProperties(properties: Record<string, string>, onFailure: ReportFailure): void
    identifyUser(externalId: string, restoreId: string | null, onFailure: ReportFailure): void
    getUser(onUser: (user: { externalId?: string; restoreId?: string }) => void): void
    /**
     * On iPhones, a promise that resolves when the customer is forgotten. Android returns nothing
     * and lets later calls wait by itself.
     */
    resetUser(): Promise<void> | void
    getUnreadCountAsync(onCount: (answer: { count: number; status: boolean }) => void): void
    showConversations(options?: ConversationOptions): void
    isFreshchatNotification(data: object, onAnswer: (isChat: number | boolean) => void): void
    handlePushNotification(data: object): void
    setPushRegistrationToken(token: string): void
    addEventListener(event: string, listener: () => void): void
    removeEventListeners(event: string): void
  }

  export class FreshchatConfig {
    constructor(appId: string, appKey: string)
    domain: string | null
    stringsBundle: string | null
    teamMemberInfoVisible: boolean
    cameraCaptureEnabled: boolean
    gallerySelectionEnabled: boolean
    responseExpectationEnabled: boolean
    showNotificationBanner: boolean
    notificationSoundEnabled: boolean
  }

  export class FreshchatNotificationConfig {
    static readonly NotificationPriority: { readonly PRIORITY_HIGH: unknown }
    static readonly NotificationImportance: { readonly HIGH: unknown }
    /** The name of an Android drawable. */
    smallIcon: string | null
    priority: unknown
    importance: unknown
    notificationSoundEnabled: boolean
  }

  export class FreshchatUser {
    firstName: string | null
    lastName: string | null
    email: string | null
    phoneCountryCode: string | null
    phone: string | null
  }

  export class ConversationOptions {
    tags: string[] | null
  }
}
