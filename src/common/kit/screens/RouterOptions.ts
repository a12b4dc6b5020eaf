import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { H1Styles } from '@/common/kit/look/typography';

const shared = {
  headerStyle: { backgroundColor: COLORS.WHITE },
  headerTitleStyle: { ...H1Styles.text },
  headerTransparent: false,
  headerShadowVisible: false,
} satisfies NativeStackNavigationOptions;

/** Where the headers of the app's stack navigators start from. */
export const RouterOptions = {
  header: {
    ...shared,
    headerLargeTitle: false,
    headerTintColor: currentTheme === 'dark' ? COLORS.BLUE : COLORS.BLACK,
  },
  largeHeader: {
    ...shared,
    headerLargeTitle: true,
    headerLargeTitleStyle: { ...H1Styles.text },
  },
} satisfies Record<string, NativeStackNavigationOptions>;
