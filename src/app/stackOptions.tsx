import { BackButton } from '@/common/kit/buttons/BackButton';
import { RouterOptions } from '@/common/kit/screens/RouterOptions';

/** How the headers of the root's and the account tab's screens look. */
export const stackOptions = {
  ...RouterOptions.header,
  headerLeft: (props: { canGoBack?: boolean; label?: string }) => <BackButton {...props} />,
};
