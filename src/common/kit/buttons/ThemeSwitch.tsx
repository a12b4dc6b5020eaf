import type { ReactNode } from 'react';
import { currentTheme } from '@/common/kit/look/theme';

/** For a thing with two drawings, each made for its theme. So far one drawing in the theme's colours serves all. */
export function ThemeSwitch({ dark, light }: { dark: ReactNode; light: ReactNode }) {
  return currentTheme === 'dark' ? dark : light;
}
