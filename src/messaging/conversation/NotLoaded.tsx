import { EmptyState } from '@/common/kit/screens/EmptyState';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import type { Failure } from '@/core/server/ask';

/** In place of a conversation that does not show. Who has left it is no longer shown what was said there. */
export const NotLoaded = ({ error, retry }: { error: Failure; retry: () => void }) =>
  error.reason === 'gone' ? (
    <EmptyState
      icon="message-text"
      headerText="You Are No Longer in This Conversation"
      subText="Only its members can read it."
      buttonText="Try Again"
      onPress={retry}
    />
  ) : (
    <LoadFailed what="Messages" error={error} retry={retry} />
  );
