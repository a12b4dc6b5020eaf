import { Megaphone } from '@/core/Megaphone';
import { EVENTS } from '@/core/user';

/** What is worked out of the user's training has changed: whoever shows figures loads them again. */
export const refreshProfileData = () => Megaphone.getInstance().emit(EVENTS.REFRESH_ATHLETE_GRAPHS);
