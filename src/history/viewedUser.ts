import { useAppSelector } from '@/core/hooks';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { useCoachedAthlete } from '@/teams/coached';
import { selectViewedAthleteId } from '@/training/coachContext';

/** Whose history it is. */
export type ViewedUser = {
  id: number;
  imageProfile?: string | null;
  /** The same id, when it is an athlete whom the user coaches. */
  athleteId?: number;
};

/** The athlete whose calendar a coach has in view, if the screen asks for that one; otherwise the user. */
export function useViewedUser(useAthleteContext: boolean): ViewedUser {
  const { id = 0, profileThumb } = useCurrentUser();
  const viewed = useAppSelector(selectViewedAthleteId);
  const athleteId = useAthleteContext ? viewed : undefined;
  const athlete = useCoachedAthlete(athleteId);
  if (athleteId === undefined) return { id, imageProfile: profileThumb };
  return { id: athleteId, imageProfile: athlete?.imageProfile, athleteId };
}
