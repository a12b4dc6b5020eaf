import { isMinor } from '@/common/age';
import { tzName } from '@/core/device/timeZone';
import { askAgain } from '@/core/server/ask';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import type { SessionRecord } from '@/core/user/authStore';

export type NewAthlete = {
  full_name: string;
  email: string;
  password: string;
  date_of_birth: string;
  /** The token of the captcha, where the server asks for one. */
  token?: string;
};

export async function createAccount(athlete: NewAthlete) {
  // The server goes by the day of the phone, too, when it works out who is under 16.
  const answer = await askAgain<SessionRecord>(`public/v5/users/createAthleteAccount?${tzName()}`, {
    method: 'POST',
    body: { ...athlete, accountCreationLocation: 'mobile' },
    isOpen: true,
  });
  if (answer.data) trackAccount(answer.data.id, athlete);
  return answer;
}

/** Of a child only the id goes into the usage events: no parent has agreed yet. */
function trackAccount(newUserId: number, { full_name, email, date_of_birth }: NewAthlete) {
  const words = full_name.trim().split(/\s+/);
  const lastName = words.length > 1 ? words.pop() : '';
  const person = isMinor(date_of_birth) ? {} : { email, lastName, firstName: words.join(' ') };
  EventTrackingService.track(SEGMENT_EVENTS.AccountCreated.key, {
    newUserId,
    screen: 'register',
    teamId: null,
    ...person,
  });
}
