import { FullWindowOverlay } from 'react-native-screens';

/** Otherwise a screen reader could reach nothing but the notice while it shows. */
const BESIDE_OTHERS = { unstable_accessibilityContainerViewIsModal: false };

/** Modal screens are windows of their own here, so this is drawn in front of them. */
export const NoticeLayer = ({ children }: { children: React.ReactNode }) => (
  <FullWindowOverlay {...BESIDE_OTHERS}>{children}</FullWindowOverlay>
);
