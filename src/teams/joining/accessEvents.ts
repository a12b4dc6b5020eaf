/*
 * Records whether a checked access code was accepted or denied, together with who entered it. Both
 * events share the same description of the person, which is cut down for children before anything
 * is sent.
 */
import { isMinor } from '@/common/age';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import type { UserState } from '@/core/user/user';
import type { TeamAccess } from '@/teams/api';

const PROGRAM_TYPE_NAMES: { [type: number]: string } = {
  0: 'team',
  1: 'calendar',
  2: 'fixed',
  4: 'athlete-calendar',
  5: 'coach-athlete-calendar',
};

/** Of a child only the id goes into the usage events: there may be no parent's consent yet. */
function describePerson({ id: userId, name_last, name_first, email, date_of_birth }: UserState) {
  // Without a date of birth the person counts as a child, so names and address stay out until the
  // age is known.
  const isChild = !date_of_birth || isMinor(date_of_birth);
  return isChild ? { userId } : { userId, lastName: name_last, firstName: name_first, email };
}

/**
 * An undefined access means a denied code, recorded as it was entered. An accepted one is recorded
 * as the server spells it. A program type that is not in the table, such as 3, gives an undefined
 * name.
 */
export function trackAccessCode(accessCode: string, access: TeamAccess | undefined, user: UserState) {
  const person = { ...describePerson(user), screen: 'register' };
  if (!access) {
    EventTrackingService.track(SEGMENT_EVENTS.AccessCodeDenied.key, { accessCode, ...person });
    return;
  }
  EventTrackingService.track(SEGMENT_EVENTS.AccessCodeUsed.key, {
    accessCode: access.access_code,
    ...person,
    teamId: access.team_id,
    programId: access.program_id,
    programType: PROGRAM_TYPE_NAMES[access.program_type],
  });
}
