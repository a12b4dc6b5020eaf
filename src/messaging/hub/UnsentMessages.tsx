/*
 * Lists waiting messages whose conversation is not among `streams`, each under the name that was
 * stored with it, and draws nothing when there are none.
 */
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { MessageStream } from '../api';
import { WaitingMessage } from '../bubbles/WaitingMessage';
import { useWaitingElsewhere } from '../conversation/waiting';

/** What did not arrive in teams that one has left: their conversations are gone, so it stands above the others. */
export function UnsentMessages({ streams }: { streams: MessageStream[] }) {
  // `streams` has to be the complete list: a conversation left out of it counts as gone. With an
  // empty list, everything that waits in any conversation would appear here.
  const unsent = useWaitingElsewhere(streams);
  if (unsent.length === 0) return null;
  return (
    <View>
      <H2 style={styles.header}>Not Sent</H2>
      {unsent.map((posted) => (
        <View key={posted.key}>
          <Paragraph style={styles.name}>{posted.name}</Paragraph>
          <WaitingMessage posted={posted} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: 2 * PADDING_INCREMENT, paddingVertical: PADDING_INCREMENT },
  name: { paddingHorizontal: 2 * PADDING_INCREMENT, fontSize: 14 },
});
