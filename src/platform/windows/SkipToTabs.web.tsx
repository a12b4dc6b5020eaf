import { Pressable } from 'react-native';
import { addStyles } from '@/platform/device/addStyles.web';

// The button is seen only while it has the focus.
addStyles(`
  .skip-to-tabs:not(:focus-within) { position: absolute; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%); }
`);

const focusOpenTab = () =>
  document.querySelector<HTMLElement>('[role=navigation] [role=tab][aria-selected=true]')?.focus();

/**
 * A button before a list that loads more as somebody goes through it. It leads to the tabs: they come after the list, whose
 * end is never reached by keys.
 */
export const SkipToTabs = ({ children }: React.PropsWithChildren) => (
  <div className="skip-to-tabs">
    <Pressable role="button" onPress={focusOpenTab}>
      {children}
    </Pressable>
  </div>
);
