import type { ScreenWindowProps } from './screenWindowProps';

/** Around every screen, for phones that show some of them in windows of their own. */
export const ScreenWindow = ({ children }: ScreenWindowProps) => children;

/** Only iPhones need this. Elsewhere a new screen opens in front of modal ones, and they are still there on the way back. */
export const closeInnerModals = (act: () => void) => act();
