/*
 * Reads one session from the training state, with deep equality sparing rerenders when its content
 * is unchanged.
 */
import { isDeepEqual } from '@/common/equality';
import { useAppSelector } from '@/core/hooks';
import { find } from '@/training/lookup';

export const useSession = (sessionId: number) =>
  useAppSelector(({ training }) => find(training.sessionLookup, sessionId), isDeepEqual);
