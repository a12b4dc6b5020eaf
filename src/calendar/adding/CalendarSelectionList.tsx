/*
 * Renders the tabbed list of calendars with the chosen ones marked. It keeps no selection itself:
 * the parent passes in the chosen ids, and each press reports one id back. Teams and invited
 * people share the list of team ids, while athletes have a separate one.
 */
import { AthleteListItem } from '@/teams/AthleteListItem';
import { CalendarTabbedList } from '@/teams/CalendarTabbedList';
import { TeamListItem } from '@/teams/TeamListItem';

type CalendarSelectionListProps = {
  selectedTeamIds: number[];
  selectTeam: (teamId: number) => void;
  selectedAthleteIds: number[];
  selectAthlete: (athleteId: number) => void;
};

export function CalendarSelectionList({
  selectedTeamIds,
  selectTeam,
  selectedAthleteIds,
  selectAthlete,
}: CalendarSelectionListProps) {
  return (
    <CalendarTabbedList
      renderTeamListItem={(team) => (
        <TeamListItem
          item={team}
          isSelected={selectedTeamIds.includes(team.id)}
          onPress={() => selectTeam(team.id)}
        />
      )}
      renderAthleteListItem={(athlete) => (
        <AthleteListItem
          item={athlete}
          isSelected={selectedAthleteIds.includes(athlete.id)}
          onPress={() => selectAthlete(athlete.id)}
        />
      )}
      renderInvitedAthleteListItem={(person) => {
        // Nobody yet, but a calendar already.
        const teamId = person.kind === 'invite' ? person.invite.teamId : person.id;
        // The mark and the press must use the same `teamId`. For an invite that is the id inside
        // `invite`, for the other kinds the person's own.
        return (
          <AthleteListItem
            item={person}
            isSelected={selectedTeamIds.includes(teamId)}
            onPress={() => selectTeam(teamId)}
          />
        );
      }}
    />
  );
}
