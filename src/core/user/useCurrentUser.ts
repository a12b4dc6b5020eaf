import { useAppSelector } from '@/core/hooks';

/** The signed-in user's record; empty before it is loaded. */
export const useCurrentUser = () => useAppSelector((state) => state.user);
