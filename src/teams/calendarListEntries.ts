import type { RootState } from '@/app/store';
import type { AthleteEntry, InviteEntry, TeamEntry } from '@/training/api';

type Row = { id: number; title: string };

/** A row of the lists of calendars. `title` is what the search looks at. */
export type CalendarListEntry = Row &
  (
    | { kind: 'self'; profileImage?: string | null }
    | { kind: 'athlete'; profileImage?: string | null; athlete: AthleteEntry }
    | { kind: 'invite'; profileImage?: string | null; invite: InviteEntry }
    | { kind: 'team'; logo: string | null; team: TeamEntry }
  );

type Of<Kind> = Extract<CalendarListEntry, { kind: Kind }>;
export type PersonEntry = Of<'self' | 'athlete' | 'invite'>;
export type TeamRowEntry = Of<'team'>;

/** The calendars that a coach can open, in the order of the server's lists, the own one first. */
export function getCalendarListEntries({ coachContext, user }: Pick<RootState, 'coachContext' | 'user'>) {
  const self: PersonEntry = {
    kind: 'self',
    id: user.id ?? 0,
    title: `${user.name_last}, ${user.name_first}`,
    profileImage: user.profileThumb,
  };
  const athletes = coachContext.athletes
    .filter(({ id }) => id !== user.id)
    .map(
      (athlete): PersonEntry => ({
        kind: 'athlete',
        id: athlete.id,
        title: athlete.fullName,
        profileImage: athlete.imageProfile,
        athlete,
      }),
    );
  const invites = coachContext.invites.map(
    (invite): PersonEntry => ({
      kind: 'invite',
      id: invite.id,
      title: invite.email,
      profileImage: invite.imageProfile,
      invite,
    }),
  );
  const teams = coachContext.teams.map(
    (team): TeamRowEntry => ({ kind: 'team', id: team.id, title: team.title, logo: team.logo, team }),
  );
  return { athletes: [self, ...athletes], invites, teams };
}
