import { addStyles } from '@/platform/device/addStyles.web';

export { Switch, type SwitchProps } from 'react-native';

// The toolkit draws it 20 points high. The unseen checkbox over it takes the touches, so that one reaches further.
addStyles('input[role=switch] { left: 50%; top: 50%; width: 44px; height: 44px; translate: -50% -50%; }');
