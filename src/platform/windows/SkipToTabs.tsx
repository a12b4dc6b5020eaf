/** On a phone the tabs are always within reach. */
export const SkipToTabs = (_props: React.PropsWithChildren): React.ReactNode => null;
