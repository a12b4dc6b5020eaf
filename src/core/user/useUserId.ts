/*
 * Gives the signed-in user's id, or undefined while the record is empty.
 */
import { useAppSelector } from '@/core/hooks';

export const useUserId = () => useAppSelector((state) => state.user.id);
