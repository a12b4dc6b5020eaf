import type { ReactNode } from 'react';
import { currentTheme } from '@/common/kit/look/theme';

/** Two drawings of one thing, each made for its theme. */
export function ThemeSwitch({ dark, light }: { dark: ReactNode; light: ReactNode }) {
  return currentTheme === 'dark' ? dark : light;
}
