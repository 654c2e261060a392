/** Opened by the user: the message's additional data. `type` names the event. */
export type PushData = { type?: string } & Record<string, unknown>
export type OpenedHandler = (data: PushData) => void
