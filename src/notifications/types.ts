/** What a notification is about, in pushes too. */
export const NOTIFICATION_TYPE_ENUM = {
  SESSION_PUBLISHED_TEAM: 1,
  SESSION_PUBLISHED_ONE_TO_ONE: 2,
  FEED_COMMENT_TEAM: 3,
  FEED_COMMENT_ONE_TO_ONE: 4,
  FEED_REPLY_AUTHOR_TEAM: 5,
  FEED_REPLY_DISCUSSION_TEAM: 6,
  FEED_REPLY_ONE_TO_ONE: 7,
  FEED_LIKE_TEAM: 8,
  FEED_LIKE_ONE_TO_ONE: 9,
  EXERCISE_COMMENT: 10,
  SESSION_REPLY: 11,
  SESSION_REPLY_LIKE: 12,
  SESSION_SUMMARY_COMMENT: 13,
  SESSION_SUMMARY_COMMENT_SHARE_WITH_TEAM: 14,
  SESSION_LIKE: 15,
  LEADERBOARD_LIKE: 16,
  SESSION_PUBLISHED_BATCH_TEAM: 17,
  SESSION_PUBLISHED_BATCH_ONE_TO_ONE: 18,
  SESSION_COMPLETE_ONE_TO_ONE: 19,
  COMPLETE_SESSION_REMINDER: 20,
  LOW_PROGRAMMING_THRESHOLD_CROSSED: 22,
  CIRCUIT_COMMENT: 26,
  SESSION_REPLY_AUTHOR: 27,
  SESSION_COMMENT: 28,
} as const;

const TYPE = NOTIFICATION_TYPE_ENUM;

const TEAM_TYPES: unknown[] = [
  TYPE.FEED_COMMENT_TEAM,
  TYPE.FEED_REPLY_AUTHOR_TEAM,
  TYPE.FEED_REPLY_DISCUSSION_TEAM,
  TYPE.FEED_LIKE_TEAM,
];
const DIRECT_TYPES: unknown[] = [
  TYPE.FEED_COMMENT_ONE_TO_ONE,
  TYPE.FEED_REPLY_ONE_TO_ONE,
  TYPE.FEED_LIKE_ONE_TO_ONE,
];

/** Whether it is a notification of the chat. A push may bring anything as its type: only these very numbers count. */
export const isMessagingNotificationType = (type: unknown) =>
  TEAM_TYPES.includes(type) || DIRECT_TYPES.includes(type);

export const isTeamNotificationType = (type: unknown) => TEAM_TYPES.includes(type);

/** The notifications that lead somewhere when they are tapped. */
export const SUPPORTED_NOTIFICATION_TYPES: number[] = Object.values(TYPE).filter(
  (type) => !isTeamNotificationType(type),
);
