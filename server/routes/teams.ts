import { Type } from '@fastify/type-provider-typebox';
import type { CalendarInstanceEntry, CalendarTeam, ProgramEntry } from '@/teams/api';
import type { AthleteEntry, InviteEntry, TeamEntry } from '@/training/api';
import type { Routes } from '../frame.ts';
import { personFor } from '../rules/access.ts';
import { describeCalendars, ownCalendar } from '../rules/calendars.ts';
import { found } from '../rules/errors.ts';
import { Id } from '../rules/inputs.ts';
import { joinCalendar, membershipsOf } from '../rules/memberships.ts';
import { oneToOneCalendar } from '../rules/oneToOne.ts';
import { thumbnailAddress } from '../rules/pictures.ts';
import type { TeamRow, UserRow } from '../tables.ts';

export const teamRoutes: Routes = (app, { db }) => {
  const Athlete = Type.Object({ athleteId: Id });
  app.get(
    '/v5/calendars/athletes/:athleteId/coachAthleteTeam',
    { schema: { params: Athlete } },
    (request): CalendarTeam => {
      const { user, params } = request;
      const athlete = personFor(db, user, params.athleteId);
      const isOwn = athlete.id === user.id;
      const calendar = isOwn
        ? ownCalendar(db, user.id)
        : oneToOneCalendar(db, { coach_id: user.id, athlete_id: athlete.id });
      // The athlete has not chosen to join: the coach has only opened the calendar.
      if (!isOwn) joinCalendar(db, athlete, calendar, true);
      return found(describeCalendars(db, request, [calendar]).get(calendar));
    },
  );

  app.get('/1.0/athlete/programming/programs', (request): ProgramEntry[] => {
    const placements = db.all<CalendarInstanceEntry & { program_id: number }>`
      SELECT placement.id, start_date, program_id FROM placement JOIN team ON team.id = team_id
      WHERE type = 4 AND owner_id = ${request.user.id} AND NOT is_removed ORDER BY start_date`;
    return membershipsOf(db, request)
      .filter(({ type }) => type === 2)
      .map(({ id: teamId, ...program }) => ({
        ...program,
        teamId,
        calendarInstances: placements
          .filter(({ program_id }) => program_id === teamId)
          .map(({ id, start_date }) => ({ id, start_date })),
      }));
  });

  app.get('/1.0/coach/teams', (request): TeamEntry[] => {
    const teams = db.all<{ id: number }>`
      SELECT id FROM team JOIN team_coach ON team_id = team.id
      WHERE coach_id = ${request.user.id} AND type = 0 ORDER BY title, id`;
    const described = describeCalendars(
      db,
      request,
      teams.map(({ id }) => id),
    );
    return teams.flatMap(({ id }) => described.get(id) ?? []);
  });

  app.get('/v5/athletes', (request): AthleteEntry[] =>
    db.all<UserRow>`
      SELECT * FROM user
      WHERE id IN (SELECT athlete_id FROM coached_athlete WHERE coach_id = ${request.user.id}) AND disabled_at IS NULL
      ORDER BY name_first, name_last, id`.map(
      ({ id, name_first: firstName, name_last: lastName, image, profile_validated }) => ({
        id,
        firstName,
        lastName,
        fullName: `${firstName} ${lastName}`.trim(),
        imageProfile: thumbnailAddress(request, image),
        profileThumb: thumbnailAddress(request, image),
        image_avatar: { thumb_full_path: thumbnailAddress(request, image) },
        profile_validated,
      }),
    ),
  );

  app.get('/v5/athletes/invites', (request): InviteEntry[] => {
    const invitations = db.all<{ id: number; email: string; teamId: number; type: TeamRow['type'] }>`
      SELECT invitation.id, email, team.id AS teamId, type
      FROM invitation JOIN team ON team.id = invitation.team_id JOIN team_coach USING (team_id)
      WHERE coach_id = ${request.user.id} ORDER BY invitation.id`;
    const calendars = describeCalendars(
      db,
      request,
      invitations.map(({ teamId }) => teamId),
    );
    return invitations.map(({ type, ...invitation }) => ({
      ...invitation,
      imageProfile: null,
      team: (type !== 6 && calendars.get(invitation.teamId)) || null,
    }));
  });

  // What the caller can leave: a team's owner cannot.
  app.get('/1.0/athlete/userlicense', ({ user }) => {
    const team = db.all<{ id: number; team_id: number }>`
      SELECT running_license.id, team_id FROM running_license JOIN team ON team.id = team_id
      WHERE user_id = ${user.id} AND owner_id <> ${user.id} ORDER BY running_license.id`;
    return { licenses: { team, teamShare: [], coach: [], org: [], unlicensed: [] } };
  });
};
