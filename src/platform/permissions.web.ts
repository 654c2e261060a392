/** Browsers ask by themselves, when something needs a permission. */
export const checkNotificationPermission = async (): Promise<true | undefined> => undefined

export const checkPermission = async (): Promise<boolean | undefined> => true

export const usePermissions = () => ({ checkPermission, checkNotificationPermission })
