import { shallowEqual } from 'react-redux';
import { useAppSelector } from '@/core/hooks';
import { CONTEXT_TYPES } from '@/training/coachContext';

/** Whose history it is. */
export type ViewedUser = {
  id: number;
  imageProfile?: string | null;
  /** The same id, when it is an athlete whom the user coaches. */
  athleteId?: number;
};

/** The athlete whose calendar a coach has in view, if the screen asks for that one; otherwise the user. */
export const useViewedUser = (useAthleteContext: boolean) =>
  useAppSelector(({ coachContext: { context }, user }): ViewedUser => {
    if (useAthleteContext && context.type === CONTEXT_TYPES.ATHLETE) {
      return { id: context.id, imageProfile: context.athlete.imageProfile, athleteId: context.id };
    }
    return { id: user.id ?? 0, imageProfile: user.profileThumb };
  }, shallowEqual);
