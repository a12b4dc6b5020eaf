import { useState } from 'react';
import { ReactionPicker } from '../reactions/ReactionPicker';
import { useReactions } from '../reactions/useReactions';
import { type Conversation, ConversationContext, type ReactionTarget } from './ConversationContext';

type ConversingProps = Pick<Conversation, 'streamId' | 'answer' | 'openId'> & {
  isOwner?: boolean;
  children: React.ReactNode;
};

/** Around the messages of a conversation, with the reactions to choose from. */
export function Conversing({ streamId, isOwner = false, answer, openId, children }: ConversingProps) {
  const reactions = useReactions();
  const [target, setTarget] = useState<ReactionTarget>();
  return (
    <ConversationContext value={{ streamId, isOwner, answer, openId, reactions, react: setTarget }}>
      {children}
      {target && (
        <ReactionPicker
          reactions={reactions}
          target={target}
          // A late answer must not close what was opened since for another message.
          close={() => setTarget((current) => (current === target ? undefined : current))}
        />
      )}
    </ConversationContext>
  );
}
