import { BackButton } from '@/common/BackButton';
import { RouterOptions } from '@/common/RouterOptions';

/** How the headers of the root's and the account tab's screens look. */
export const stackOptions = {
  ...RouterOptions.header,
  headerLeft: (props: { canGoBack?: boolean; label?: string }) => <BackButton {...props} />,
};
