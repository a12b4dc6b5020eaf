import { Fragment } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { COLORS } from '@/common/kit/look/theme';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { useOnLeavingScreen } from '@/common/useOnLeavingScreen';
import type { Failure } from '@/core/server/ask';
import { outdate } from '@/core/server/serverData';
import { KeyboardRoom } from '@/platform/text/KeyboardRoom';
import type { MessageStream } from '../api';
import { type ConversationKind, NotLoaded } from './NotLoaded';

type ConversationScreenProps = {
  kind: ConversationKind;
  header: React.ReactNode;
  /** The query that looks up the conversation. */
  found: { data?: MessageStream; error?: unknown; refetch: () => unknown };
  children: (stream: MessageStream & { id: number }) => React.ReactNode;
};

/** The frame of every conversation: the header, and below it what is said, once it is known which one it is. */
export function ConversationScreen({ kind, header, found, children }: ConversationScreenProps) {
  const { data: stream, error, refetch } = found;
  // The list of conversations tells what was said last, and what is unread: it is loaded again.
  useOnLeavingScreen(() => outdate('Streams'));
  return (
    <KeyboardRoom>
      <SafeAreaView edges={['top', 'left', 'right']} style={styles.screen}>
        {header}
        {stream?.id ? (
          // A notification may bring another conversation to the same screen: what was typed is not for that one.
          <Fragment key={stream.id}>{children({ ...stream, id: stream.id })}</Fragment>
        ) : error ? (
          <NotLoaded kind={kind} error={error as Failure} retry={refetch} />
        ) : (
          <LoadingState />
        )}
      </SafeAreaView>
    </KeyboardRoom>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: COLORS.WHITE } });
