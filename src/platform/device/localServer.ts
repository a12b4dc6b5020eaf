import { getBundleOrigin } from 'expo/internal/bundle-origin';

const { hostname } = new URL(getBundleOrigin() ?? 'http://localhost');
const port = process.env.EXPO_PUBLIC_LOCAL_SERVER?.split(':').pop() ?? '8888';

/** Where a local build finds its server: on the machine that its code comes from. Ends in "/". */
export const LOCAL_SERVER = `http://${hostname}:${port}/`;
