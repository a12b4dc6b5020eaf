/*
 * Follows one session by id, comparing contents because reloads may replace objects.
 */
import { isDeepEqual } from '@/common/equality';
import { useAppSelector } from '@/core/hooks';
import { find } from './lookup';

export const useSession = (sessionId: number) =>
  useAppSelector(({ training }) => find(training.sessionLookup, sessionId), isDeepEqual);
