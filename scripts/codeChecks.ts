/** What can be said of the code without running it. */
export const codeChecks: Record<string, [program: string, ...args: string[]]> = {
  'format, style and import cycles': ['biome', 'check', '--error-on-warnings', '.'],
  'types for phones': ['tsc', '-p', 'tsconfig.json'],
  'types for the browser': ['tsc', '-p', 'tsconfig.web.json'],
};
