import type { ScreenWindowProps } from './screenWindowProps';

/** Around every screen, for phones that show some of them in windows of their own. */
export const ScreenWindow = ({ children }: ScreenWindowProps) => children;

/** Here they stay behind what opens in front of them, and are still there when one comes back. */
export const closeInnerModals = (act: () => void) => act();
