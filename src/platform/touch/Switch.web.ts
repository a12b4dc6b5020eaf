import { addStyles } from '@/platform/device/addStyles.web';

export { Switch, type SwitchProps } from 'react-native';

// The toolkit draws a switch 20 points high. An unseen checkbox over it takes the touches: that one is made large enough.
addStyles('input[role=switch] { left: 50%; top: 50%; width: 44px; height: 44px; translate: -50% -50%; }');
