/*
 * Shows the channel of a team or program by picking it out of the list of streams, without a query
 * of its own for that channel. The entry found becomes the data of ConversationScreen, and the
 * last one seen stays in state for the header. When a finished load lacks the channel, the error
 * "gone" takes the place of the query's own.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { TEAM_LOGO_RADIUS_SMALL } from '@/common/kit/look/layout';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { useStreamsQuery } from './api';
import { ConversationScreen } from './conversation/ConversationScreen';
import { GroupConversation } from './conversation/GroupConversation';
import { MessageHeader } from './conversation/MessageHeader';

/** The channel of a team or program. */
export function TeamChannel({ route }: ScreenProps<{ teamId: number }>) {
  const { data, error, isFetching, refetch } = useStreamsQuery();
  const channel = [...(data?.teams ?? []), ...(data?.programs ?? [])].find(
    ({ teamId }) => teamId === route.params.teamId,
  );
  // Whoever has left the team while this was open still sees which one it was.
  const [last, setLast] = useState(channel);
  // Set while rendering, so React repeats the render at once. The comparison ends this, as both
  // are equal on the next pass.
  if (channel && channel !== last) setLast(channel);
  // If the route changes to another team, the kept channel must not lend it its name and logo.
  const shown = last?.teamId === route.params.teamId ? last : undefined;
  const isGone = data && !isFetching && !error && !channel;
  return (
    <ConversationScreen
      kind="team"
      header={
        <MessageHeader
          name={shown?.title ?? ''}
          picture={shown && <TeamLogo url={shown.logo} style={styles.logo} />}
        />
      }
      found={{ data: channel, error: isGone ? { reason: 'gone' } : error, refetch }}
    >
      {({ id, title, isOwner = false }) => (
        <GroupConversation
          streamId={id}
          isOwner={isOwner}
          placeholder={`Message ${title}`}
          name={`Message to ${title}`}
        />
      )}
    </ConversationScreen>
  );
}

const styles = StyleSheet.create({ logo: { width: 32, height: 32, borderRadius: TEAM_LOGO_RADIUS_SMALL } });
