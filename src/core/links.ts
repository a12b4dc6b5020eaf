/** The app's page in the store of the platform. */
export const APP_UPGRADE_LINK = process.env.EXPO_PUBLIC_STORE_PAGE ?? 'https://vantorix.example/get-the-app';

/** The form for a new request to the support. */
export const VX_SUPPORT_LINK =
  process.env.EXPO_PUBLIC_SUPPORT_PAGE ?? 'https://help.vantorix.example/request';

export const VX_ATHLETE_FAQS =
  process.env.EXPO_PUBLIC_ATHLETE_HELP_PAGE ?? 'https://help.vantorix.example/athletes';

export const VX_COACH_FAQS =
  process.env.EXPO_PUBLIC_COACH_HELP_PAGE ?? 'https://help.vantorix.example/coaches';

/** Where athletes look for a coach. */
export const VX_MARKETPLACE =
  process.env.EXPO_PUBLIC_MARKETPLACE_PAGE ?? 'https://vantorix.example/training-memberships';

/** Where people look for a video to link to an exercise. */
export const YOUTUBE = 'https://www.youtube.com/';
export const YOUTUBE_PICTURES = 'https://img.youtube.com/vi/';
export const VIMEO_FACTS = 'https://vimeo.com/api/v2/video/';
