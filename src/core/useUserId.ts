/*
 * Gives the signed-in user's id, undefined while nobody is signed in.
 */
import { useAppSelector } from './hooks';

export const useUserId = () => useAppSelector((state) => state.user.id);
