/*
 * Subscribes a component to one block; a deeply equal copy causes no render.
 */
import { isDeepEqual } from '@/common/equality';
import { useAppSelector } from '@/core/hooks';
import { find } from './lookup';

export const useBlock = (blockId: number) =>
  useAppSelector(({ training }) => find(training.blockLookup, blockId), isDeepEqual);
