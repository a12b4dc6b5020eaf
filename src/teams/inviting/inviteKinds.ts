/** How the invited will be coached, as the server counts the kinds of calendars. */
export const INVITE_KINDS = { TEAM: 0, ONE_TO_ONE: 6 } as const;

export type InviteKind = (typeof INVITE_KINDS)[keyof typeof INVITE_KINDS];
