import { Linking } from 'react-native';
import { getItem, removeItem, setItem } from '@/platform/storage/storage';
import { clearAddress, onAddressChange } from './address';

/** Opens an address outside the app, if the device has something to open it with. */
export async function openLink(address: string) {
  // Not asked beforehand: Android says no to addresses that it opens all the same.
  await Linking.openURL(address).catch(() => {});
}

/** The app's own page in the phone's settings. */
export const openAppSettings = () => Linking.openSettings().catch(() => {});

// The installed app opens the links of this site, see "app.config.ts".
const WEB_HOST = process.env.EXPO_PUBLIC_WEB_HOST ?? 'vantorix.example';

/** Whether a link is for this app: by its scheme, or by the site that shows the app in a browser. */
export function isOwnLink(link: string) {
  const host = link.match(/^https?:\/\/([^/?#]*)/)?.[1];
  return host === undefined || host === WEB_HOST || host === globalThis.location?.host;
}

const FOLLOWED = 'followedLink';
let firstLink: string | null | undefined;

/** Tells links apart. The link itself may hold a secret, which must not stay on the device. */
const markOf = (link: string) =>
  String([...link].reduce((mark, character) => (31 * mark + character.charCodeAt(0)) % 4_294_967_291, 7));

/** Call this before a restart: after it the phone names the link that started the app again, but it was followed already. */
export const noteFollowedLink = async () => {
  if (firstLink) await setItem(FOLLOWED, markOf(firstLink)).catch(() => {});
};

async function findFirstLink() {
  firstLink = await Linking.getInitialURL();
  clearAddress();
  const followed = await getItem(FOLLOWED).catch(() => null);
  // Noted for this one start only: when the same link starts the app again some day, it has to be followed.
  if (followed) await removeItem(FOLLOWED);
  return firstLink && markOf(firstLink) === followed ? undefined : firstLink;
}

/** Calls back with the link that started the app, if any, and with each later one; returns how to stop. */
export function onLink(listener: (link: string) => void) {
  findFirstLink()
    .then((link) => {
      if (link) listener(link);
    })
    .catch(() => {});
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  const stopWatching = onAddressChange(listener);
  return () => {
    subscription.remove();
    stopWatching();
  };
}
