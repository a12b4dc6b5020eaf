/*
 * Tells whether the user is a coach; false until that is known.
 */
import { useAppSelector } from '@/core/hooks';

export const useIsCoach = () => useAppSelector((state) => state.user.isCoach ?? false);
