import { Linking } from 'react-native';

/** Opens an address outside the app, if the device has something to open it with. */
export async function openLink(address: string) {
  // Not asked beforehand: Android says no to addresses that it opens all the same.
  await Linking.openURL(address).catch(() => {});
}

/** Calls back with the link that started the app, if any, and with each later one; returns how to stop. */
export function onLink(listener: (link: string) => void) {
  Linking.getInitialURL()
    .then((link) => {
      if (link) listener(link);
    })
    .catch(() => {});
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}
