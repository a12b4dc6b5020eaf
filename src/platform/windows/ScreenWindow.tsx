import type { ScreenWindowProps } from './screenWindowProps';

/** Around every screen, for phones that show some of them in windows of their own. */
export const ScreenWindow = ({ children }: ScreenWindowProps) => children;
