import { Pressable } from 'react-native';
import { addStyles } from '@/platform/device/addStyles.web';

// Seen while it has the focus.
addStyles(`
  .skip-to-tabs:not(:focus-within) { position: absolute; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%); }
`);

const focusOpenTab = () =>
  document.querySelector<HTMLElement>('[role=navigation] [role=tab][aria-selected=true]')?.focus();

/** Before a list that loads on as somebody goes through it: its end is never reached by keys, nor are the tabs. */
export const SkipToTabs = ({ children }: React.PropsWithChildren) => (
  <div className="skip-to-tabs">
    <Pressable role="button" onPress={focusOpenTab}>
      {children}
    </Pressable>
  </div>
);
