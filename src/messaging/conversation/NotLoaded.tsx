import { EmptyState } from '@/common/kit/screens/EmptyState';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import type { Failure } from '@/core/server/ask';

/** What a conversation belongs to. */
export type ConversationKind = 'team' | 'person' | 'session';

/** The server does not tell which of several reasons it was: these texts are true for each of them. */
const GONE = {
  team: { headerText: 'You Are No Longer in This Conversation', subText: 'Only its members can read it.' },
  person: {
    headerText: 'This Conversation Has Ended',
    subText: 'One of you has left the team, or the account was deleted.',
  },
  session: {
    headerText: 'These Comments Are Not Available',
    subText: 'The session was deleted, or it belongs to a team that you are not in.',
  },
};

type NotLoadedProps = { kind: ConversationKind; error: Failure; retry: () => void };

/** In place of a conversation that does not show. People who have left it are no longer shown what was said there. */
export const NotLoaded = ({ kind, error, retry }: NotLoadedProps) =>
  error.reason === 'gone' ? (
    <EmptyState icon="message-text" {...GONE[kind]} buttonText="Try Again" onPress={retry} />
  ) : (
    <LoadFailed what="Messages" error={error} retry={retry} />
  );
