/*
 * Settles the theme once, when the module loads, and builds the app's colours from it. A stored
 * choice goes before the device's scheme; the result picks one side of each themed pair, and the
 * picked colours join the fixed ones in `COLORS`. `ThemeManager` stores another choice and
 * restarts, because nothing here is worked out again while the app runs. The order of the
 * constants matters: the choice and the device's scheme come before `currentTheme`, and that comes
 * before the palette.
 */
import { Appearance } from 'react-native';
import { restart } from '@/platform/device/restart';
import { paintBrowser, setTheme, storedThemeChoice } from '@/platform/storage/themeChoice';

export type Theme = 'dark' | 'light';

/**
 * White space goes wherever it stands, so ' dark\n' counts as 'dark', and a choice of blanks alone
 * counts as none.
 */
const choice = storedThemeChoice.replace(/\s/g, '');

export const isUsingSystemTheme = choice === '';
/**
 * Anything but 'dark', also a device that states no preference, counts as light. It is read even
 * when a stored choice overrules it.
 */
export const systemTheme: Theme = Appearance.getColorScheme() === 'dark' ? 'dark' : 'light';

/**
 * Fixed for the run: style sheets take their colours when their modules load, so a new choice
 * restarts the app.
 */
export const currentTheme: Theme = isUsingSystemTheme ? systemTheme : choice === 'dark' ? 'dark' : 'light';

// Runs as a side effect of the first import, and needs `currentTheme` settled above it.
paintBrowser(currentTheme);

type ColorPair = Record<Theme, string>;

/**
 * `satisfies` checks that each colour has both sides, yet keeps the exact names, from which
 * `ThemedColor` is made. With a plain `Record<string, ColorPair>` annotation, a misspelt colour
 * name would compile.
 */
const THEMED_COLORS = {
  FOREGROUND: { light: '#000000', dark: '#e2e2e2' },
  BLACK: { light: '#050310', dark: '#e2e2e2' },
  /** The surface colour: near-black in the dark theme. `ALWAYS_WHITE` stays white. */
  WHITE: { light: '#FFFFFF', dark: '#191919' },
  GRAY: { light: '#AFAFAF', dark: '#818181' },
  LIGHT_GRAY: { light: '#E5E3E3', dark: '#444444' },
  MEDIUM_GRAY: { light: '#DDDDDD', dark: '#585858' },
  BLUE: { light: '#0A0EFF', dark: '#5C8DFF' },
  BLUE_25_PERCENT: { light: 'rgba(10, 14, 255, 0.25)', dark: 'rgba(92, 141, 255, 0.25)' },
  BACKGROUND: { light: 'rgba(247, 247, 247, 1.0)', dark: '#111111' },
  /** Light in both themes: the platform draws dark text on it. */
  BACKGROUND_PICKER: { light: 'rgba(247, 247, 247, 1.0)', dark: '#E2E2E2' },
  CARD_BACKGROUND: { light: '#FFFFFF', dark: '#222222' },
  TRANSPARENT_BACKGROUND: { light: 'rgba(247, 247, 247, 0.3)', dark: 'rgba(50, 50, 50, 0.7)' },
  SLIGHTLY_TRANSPARENT_BACKGROUND: { light: 'rgba(255, 255, 255, 0.7)', dark: 'rgba(25, 25, 25, 0.7)' },
  SHADOW: { light: '#AFAFAF', dark: '#111111' },
  BACKGROUND_GRAY: { light: '#F7F7F7', dark: '#333333' },
  ICON_GRAY: { light: '#4a4a4a', dark: '#FFF' },
  GRAY04: { light: '#C2C2C2', dark: '#C2C2C2' },
  DISABLED_GRAY: { light: 'rgba(155, 155, 155, 0.5)', dark: '#898989' },
  BLUE_70_PERCENT: { light: 'rgba(237, 245, 253, 0.7)', dark: 'rgba(50, 50, 50, 0.7)' },
  RED: { light: '#E10F16', dark: '#F34C51' },
  GRADIENT_WHITE_FULL_OPACITY: { light: 'rgba(255, 255, 255, 1)', dark: 'rgba(17, 17, 17, 1)' },
  GRADIENT_WHITE_ZERO_OPACITY: { light: 'rgba(255, 255, 255, 0)', dark: 'rgba(17, 17, 17, 0)' },
  GRADIENT_BEDROCK_BLACK_FULL_OPACITY: { light: 'rgba(5, 3, 16, 1)', dark: 'rgba(5, 3, 16, 1)' },
  GRADIENT_BEDROCK_BLACK_ZERO_OPACITY: { light: 'rgba(5, 3, 16, 0)', dark: 'rgba(5, 3, 16, 0)' },
  NAV_ICONS: { light: '#050310', dark: '#FFFFFF' },
  ACTION_ACTIVE: { light: '#475569', dark: '#898989' },
  PRIMARY_HIGHLIGHT: { light: '#F1FD53', dark: '#FFF20066' },
} satisfies Record<string, ColorPair>;

type ThemedColor = keyof typeof THEMED_COLORS;

/** The whole scales, so that a new screen finds the shade beside the one that is taken. */
const FIXED_COLORS = {
  TRANSPARENT: 'transparent',
  ALWAYS_WHITE: '#FFFFFF',
  ALWAYS_BLACK: '#050310',
  ALWAYS_BLUE: '#0A0EFF',
  ALWAYS_OFF_WHITE: '#E3E3E3',
  ALWAYS_HIGHLIGHT: '#F1FD53',
  DARK_GRAY: '#747474',
  GREEN: '#00EE95',
  GREEN_TINT: '#00BD75',
  YELLOW: '#FFEF00',
  LIGHT_BLUE: '#E6F0F2',
  LIGHT_BLUE_TRANSPARENT: '#052F4D',
  CYAN: '#00F5DC',
  GREEN_CYAN: '#00EE95',
  LIGHT_YELLOW: 'rgb(254, 245, 197)',
  LIGHT_YELLOW_TRANSPARENT: '#544900',
  NEON_ORANGE: '#FFCA02',
  GRAY_BLUE: '#6F7E82',
  COMMENT_GRAY: '#414D54',
  CHAMPION_GOLD: '#FFB300',
  MODIFIED_GOLD: '#FFCA02',
  RED_GOLD: '#e88033',
  PINK_RED: '#FF5261',
  PALE_BACKGROUND_BLUE: '#EEF4FF',
  Y300: '#FFAB00',
  GRAY_NO_8: '#525252',
  PRIMARY_HIGHLIGHT_FULL_OPACITY: '#FFF200',
  SHADOW_COLOR: '#1A202E4D',
  G50: '#E2FFEE',
  G75: '#ABF5D1',
  G100: '#79F2C0',
  G200: '#57D9A3',
  G300: '#36B37E',
  G400: '#00875A',
  G500: '#006644',
  R50: '#FFEBE6',
  R75: '#FFBDAD',
  R100: '#FF8F73',
  R200: '#FF7452',
  R300: '#FF5630',
  R400: '#DE350B',
  R500: '#BF2600',
  B50: '#DEEBFF',
  B75: '#B3D4FF',
  B100: '#4C9AFF',
  B200: '#2684FF',
  B300: '#0065FF',
  B400: '#0052CC',
  B500: '#0747A6',
};

/**
 * Keeps one side of each pair: in the dark theme `BLUE` becomes '#5C8DFF'. `Object.fromEntries`
 * forgets the exact names, so the cast restores them; it holds because the entries come from
 * `THEMED_COLORS` itself.
 */
const palette = Object.fromEntries(
  Object.entries(THEMED_COLORS).map(([name, pair]) => [name, pair[currentTheme]]),
) as Record<ThemedColor, string>;

/**
 * The restart waits until the choice is stored, or the new start could still read the old one. If
 * storing fails, there is no restart and the caller gets the rejected promise.
 */
async function changeTheme(next: Theme | '') {
  await setTheme(next);
  restart();
}

/**
 * `palette` has the themed colours alone, for the theme in force; the fixed ones are found only in
 * `COLORS`. `rawPalette` keeps both sides of each pair.
 */
export const ThemeManager = {
  palette: palette as Readonly<typeof palette>,
  rawPalette: THEMED_COLORS as Readonly<Record<ThemedColor, ColorPair>>,
  getTheme: () => ThemeManager.palette,
  /** The colour of a theme that may not be the one in force. */
  getColor: (name: ThemedColor, theme: Theme) => THEMED_COLORS[name][theme],
  setDarkTheme: () => changeTheme('dark'),
  setLightTheme: () => changeTheme('light'),
  // The empty choice is the one that `isUsingSystemTheme` looks for at the next start.
  setSystemTheme: () => changeTheme(''),
};

/**
 * The themed colours are spread last, so a name that stood in both lists would take its themed
 * value.
 */
export const COLORS: Readonly<Record<keyof typeof FIXED_COLORS | ThemedColor, string>> = {
  ...FIXED_COLORS,
  ...palette,
};
