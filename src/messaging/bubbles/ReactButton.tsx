import type { GestureResponderEvent } from 'react-native';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { TouchArea } from '@/platform/touch/TouchArea';
import type { StreamComment } from '../api';
import { readBody, shorten } from '../messageBody';

type ReactButtonProps = {
  message: StreamComment;
  color?: string;
  onPress: (event: GestureResponderEvent) => void;
};

/** For people who can't hold a message down to react, or don't know that they can. */
export const ReactButton = ({ message, color = QUIET_TEXT_COLOR, onPress }: ReactButtonProps) => (
  <TouchArea reach={13} aria-label={`React to ${nameOfMessage(message)}`} onPress={onPress}>
    <Icon name="emoticon-outline" size={18} color={color} />
  </TouchArea>
);

/** Tells people who do not see the message beside a control what it is about. */
export function nameOfMessage({ isAuthor, authorName, content }: StreamComment) {
  const { text } = readBody(content);
  return `${isAuthor ? 'your message' : `the message of ${authorName}`}${text && `, ${shorten(text)}`}`;
}
