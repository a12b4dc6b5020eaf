/*
 * Looks up a session by its id and passes its blocks, split into prescribed and added ones, to a
 * padded list.
 */
import { View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Blocks } from './Blocks';
import { useBlocks } from './useBlocks';

/** What a session holds, to read. */
export function SessionRollup({ sessionId }: { sessionId: number }) {
  const { session, prescribedBlocks, addedBlocks } = useBlocks(sessionId);
  // The two lists are undefined as well while there is no session.
  if (!session) return null;
  return (
    <View style={{ paddingHorizontal: 2 * PADDING_INCREMENT }}>
      <Blocks prescribedBlocks={prescribedBlocks} addedBlocks={addedBlocks} />
    </View>
  );
}
