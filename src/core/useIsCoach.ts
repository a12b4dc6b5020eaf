/*
 * Tells whether the user is a coach, false while that is unknown.
 */
import { useAppSelector } from './hooks';

export const useIsCoach = () => useAppSelector((state) => state.user.isCoach ?? false);
