import type { UserState } from '@/core/user/user';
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
type InvitedEntry = Of<'invite'>;
export type PersonEntry = Of<'self' | 'athlete'> | InvitedEntry;
export type TeamRowEntry = Of<'team'>;

/** The calendars that a coach can open, in the order of the server's lists, the own one first. */
type CoachedLists = { teams: TeamEntry[]; athletes: AthleteEntry[]; invites: InviteEntry[] };

export function getCalendarListEntries(coached: CoachedLists, user: UserState) {
  const self: PersonEntry = {
    kind: 'self',
    id: user.id ?? 0,
    title: [user.name_last, user.name_first].filter(Boolean).join(', '),
    profileImage: user.profileThumb,
  };
  const athletes = coached.athletes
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
  const invites = coached.invites.map(
    (invite): InvitedEntry => ({
      kind: 'invite',
      id: invite.id,
      title: invite.email,
      profileImage: invite.imageProfile,
      invite,
    }),
  );
  return { athletes: [self, ...athletes], invites, teams: coached.teams.map(toTeamRow) };
}

const toTeamRow = (team: TeamEntry): TeamRowEntry => ({
  kind: 'team',
  id: team.id,
  title: team.title,
  logo: team.logo,
  team,
});

type Entries = ReturnType<typeof getCalendarListEntries>;

/**
 * The calendars on which a session or program can be put, each listed once. People who are invited to a team have no row of
 * their own: what is planned for them stands on the team's calendar.
 */
export function listEachCalendarOnce({ athletes, invites, teams }: Entries): Entries {
  const shared = invites.flatMap(({ invite }) => invite.team ?? []);
  const rows = new Map([...shared.map(toTeamRow), ...teams].map((row) => [row.id, row]));
  return {
    athletes,
    invites: invites.filter(({ invite }) => !invite.team),
    teams: [...rows.values()].sort((a, b) => a.title.localeCompare(b.title)),
  };
}

/**
 * The calendar on which a coach plans for somebody invited. When they are invited to a team it is the team's, under its
 * name, as the plan reaches everybody there.
 */
export const calendarOfInvite = ({ team, teamId, email, imageProfile }: InviteEntry): TeamEntry =>
  team ?? { id: teamId, title: email, logo: imageProfile };
