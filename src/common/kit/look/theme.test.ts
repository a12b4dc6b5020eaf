/** The theme is settled when its module loads, so each start loads it anew. */
function startWith(choice: string | null, device: 'dark' | 'light') {
  if (choice === null) localStorage.clear();
  else localStorage.setItem('theme', choice);
  // Only a query that names dark matches, and only for a dark device; a light one is told by the
  // lack of a match.
  jest.spyOn(window, 'matchMedia').mockImplementation(
    (query) =>
      ({
        matches: device === 'dark' && query.includes('dark'),
        addListener() {},
      }) as unknown as MediaQueryList,
  );
  // The stored choice and the fake device must be in place before this. Without the reset,
  // `require` would hand back the modules of the row before, with that row's theme.
  jest.resetModules();
  const { ThemeSwitch } =
    require('@/common/kit/buttons/ThemeSwitch') as typeof import('@/common/kit/buttons/ThemeSwitch');
  const theme = require('./theme') as typeof import('./theme');
  return { ...theme, drawn: ThemeSwitch({ dark: 'dark', light: 'light' }) };
}

// The third row shows that blanks around a choice do not count. The last shows that an unknown
// choice gives the light theme, also on a dark device, and does not fall back to the system's.
test.each([
  [null, 'dark', 'dark', true],
  [null, 'light', 'light', true],
  [' dark\n', 'light', 'dark', false],
  ['light', 'dark', 'light', false],
  ['sepia', 'dark', 'light', false],
] as const)(
  'the choice %j on a %s device gives the %s theme',
  (choice, device, theme, isUsingSystemTheme) => {
    const started = startWith(choice, device);
    expect(started).toMatchObject({
      currentTheme: theme,
      systemTheme: device,
      isUsingSystemTheme,
      drawn: theme,
    });
    expect(started.COLORS.BLACK).toBe(theme === 'dark' ? '#e2e2e2' : '#050310');
    expect(started.COLORS.PRIMARY_HIGHLIGHT).toBe(theme === 'dark' ? '#FFF20066' : '#F1FD53');
    expect(started.COLORS.ALWAYS_HIGHLIGHT).toBe('#F1FD53');
    expect(started.ThemeManager.getColor('BLUE', 'dark')).toBe('#5C8DFF');
  },
);
