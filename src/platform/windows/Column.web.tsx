import { addStyles } from '@/platform/device/addStyles.web';
import { WIDEST_COLUMN } from './columnSize';

// The page itself is the column: what opens over the app is fixed to it, and nothing is drawn beside it.
addStyles(`
  html { overflow: hidden; background: light-dark(#dcdce0, #000); }
  body { max-width: ${WIDEST_COLUMN}px; margin: 0 auto; contain: layout paint; }
`);

export const Column = ({ children }: { children: React.ReactNode }) => children;
