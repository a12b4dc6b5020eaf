/*
 * Routes for putting training programs on calendars: offering a newly joined one, adding, moving
 * and removing. Programs are `team` rows of type 2, and an athlete's own calendar is a `team` row
 * of type 4. On an own calendar a program is a placement, which can later be moved or removed by
 * its id; other calendars get a copy instead. The handlers first check the program and the
 * caller's access, then leave the changes to the rules for programs and memberships.
 */
import { Type } from '@fastify/type-provider-typebox';
import type { Routes } from '../frame.ts';
import { calendarToChange, coachesTeam, isMember } from '../rules/access.ts';
import { describeCalendars, ownCalendar } from '../rules/calendars.ts';
import { found, notFound } from '../rules/errors.ts';
import { Day, Id } from '../rules/inputs.ts';
import { joinCalendar } from '../rules/memberships.ts';
import { copyProgram, movePlacement, placeProgram, removePlacement } from '../rules/programs.ts';
import type { PlacementRow, TeamRow } from '../tables.ts';

type Offer = { id: number; lengthWeeks: number | null; coachFullName: string };

/** Programs on calendars. */
export const programRoutes: Routes = (app, { db }) => {
  // The condition on the type keeps the id of an ordinary team or an own calendar from being used
  // as a program.
  const programOf = (id: number) => found(db.get<TeamRow>`SELECT * FROM team WHERE id = ${id} AND type = 2`);

  /** A placement on the caller's own calendar. */
  const placementOf = (userId: number, id: number) =>
    db.get<PlacementRow>`
      SELECT placement.* FROM placement JOIN team ON team.id = team_id
      WHERE placement.id = ${id} AND type = 4 AND owner_id = ${userId} AND NOT is_removed`;

  app.get('/v5/programs/new', (request) => {
    const { id: userId } = request.user;
    // The license joined last wins, with the higher id deciding between equal days. The subquery
    // does not look at `is_removed`, so a placement that is marked as removed still keeps its
    // program from being offered again.
    const offer = db.get<Offer>`
      SELECT program.id, lengthWeeks, trim(name_first || ' ' || name_last) AS coachFullName
      FROM running_license
      JOIN team AS program ON program.id = team_id
      JOIN user AS coach ON coach.id = program.owner_id
      WHERE user_id = ${userId} AND program.type = 2 AND NOT EXISTS (
        SELECT 1 FROM placement JOIN team AS own ON own.id = placement.team_id
        WHERE program_id = program.id AND own.type = 4 AND own.owner_id = ${userId}
      )
      ORDER BY joined_on DESC, running_license.id DESC`;
    if (!offer) return {};
    const program = describeCalendars(db, request, [offer.id]).get(offer.id);
    return {
      teamId: offer.id,
      teamName: program?.title,
      teamLogo: program?.logo,
      coachFullName: offer.coachFullName,
      duration: offer.lengthWeeks,
    };
  });

  app.post(
    '/v5/addProgramToCalendar',
    { schema: { body: Type.Object({ fromCalendarId: Id, toCalendarId: Id, startDate: Day }) } },
    ({ user, body: { fromCalendarId, toCalendarId, startDate } }) => {
      const program = programOf(fromCalendarId);
      // Being free, membership or coaching is each enough by itself. Everyone else gets the same
      // answer as for a program that does not exist.
      if (!program.is_free && !isMember(db, user.id, program.id) && !coachesTeam(db, user.id, program.id)) {
        throw notFound();
      }
      const calendar = calendarToChange(db, user, toCalendarId);
      // The copy ends the request here, so the caller does not join the program by adding it to a
      // team's calendar.
      if (calendar.type !== 4) {
        copyProgram(db, program.id, startDate, { team_id: calendar.id });
        return;
      }
      joinCalendar(db, user, program.id);
      placeProgram(db, program.id, calendar.id, startDate);
    },
  );

  app.put(
    '/1.0/athlete/programming/updatePersonalCalendar/:teamId/:startDate/:instanceId',
    {
      schema: {
        params: Type.Object({ teamId: Id, startDate: Day, instanceId: Type.Integer({ minimum: 0 }) }),
      },
    },
    ({ user, device, params: { teamId, startDate, instanceId } }) => {
      const program = programOf(teamId);
      if (!isMember(db, user.id, program.id)) throw notFound();
      // The id 0 asks for a new placement; any other id must be a placement of this very program
      // on the caller's own calendar.
      if (instanceId !== 0) {
        const placement = found(placementOf(user.id, instanceId));
        if (placement.program_id !== program.id) throw notFound();
        movePlacement(db, placement, startDate, device);
        return { id: placement.id, start_date: startDate };
      }
      const { id, start_date } = placeProgram(db, program.id, ownCalendar(db, user.id), startDate);
      return { id, start_date };
    },
  );

  app.post(
    '/1.0/athlete/programming/removeProgramFromPersonalCalendar/:instanceId',
    { schema: { params: Type.Object({ instanceId: Type.Integer({ minimum: 0 }) }) } },
    ({ user, params }) => {
      // A row that was never saved has the id 0.
      const placement = placementOf(user.id, params.instanceId);
      // An unknown or already removed placement is passed over without an error, so the same
      // removal can be sent twice.
      if (placement) removePlacement(db, placement.id);
    },
  );
};
