import { StyleSheet } from 'react-native';
import { LazyPage } from '@/common/kit/screens/LazyPage';
import { InertView } from '@/platform/windows/InertView';

/** What stands under a tab: drawn when it is first opened, and kept as it was left while another one is open. */
export const TabPage = ({ isOpen, children }: { isOpen: boolean; children: React.ReactNode }) => (
  // Closed by its height, not by `display: none`: with that, browsers forget how far the content is scrolled.
  <InertView isInert={!isOpen} style={!isOpen && styles.closed}>
    <LazyPage isOpen={isOpen} isNear={isOpen}>
      {children}
    </LazyPage>
  </InertView>
);

const styles = StyleSheet.create({ closed: { height: 0, overflow: 'hidden' } });
