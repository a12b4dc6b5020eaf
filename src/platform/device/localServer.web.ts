/** The page's own server, unless the build names another. */
export const LOCAL_SERVER = new URL('/', process.env.EXPO_PUBLIC_LOCAL_SERVER || location.origin).href;
