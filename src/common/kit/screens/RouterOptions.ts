import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { SCREEN_WIDTH } from '@/common/kit/look/layout';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { H1Styles } from '@/common/kit/look/typography';
import { IS_LARGE_TITLE_BEHIND_BAR, TITLE_BAR_HEIGHT } from '@/platform/windows/titleBar';

// The browser has no bar of its own, and draws one from this.
const bar = { height: TITLE_BAR_HEIGHT, backgroundColor: COLORS.WHITE };

const shared = {
  headerStyle: bar,
  headerTitleStyle: { ...H1Styles.text },
  headerTransparent: false,
  headerShadowVisible: false,
} satisfies NativeStackNavigationOptions;

/** For a title that a small phone would cut, or push against the buttons beside it. */
export const longTitleStyle = SCREEN_WIDTH < 380 ? { ...H1Styles.text, fontSize: 20 } : H1Styles.text;

/** Where the headers of the app's stack navigators start from. */
export const RouterOptions = {
  header: {
    ...shared,
    headerLargeTitleEnabled: false,
    headerTintColor: currentTheme === 'dark' ? COLORS.BLUE : COLORS.BLACK,
  },
  largeHeader: {
    ...shared,
    headerStyle: IS_LARGE_TITLE_BEHIND_BAR ? { ...bar, backgroundColor: COLORS.TRANSPARENT } : bar,
    contentStyle: { backgroundColor: COLORS.WHITE },
    headerLargeTitleEnabled: true,
    headerLargeTitleStyle: { ...H1Styles.text },
  },
} satisfies Record<string, NativeStackNavigationOptions>;
