import { getPendingResultAsync } from 'expo-image-picker';
import { IS_ANDROID } from '@/platform/device/flags';
import { getItem, removeItem, setItem } from '@/platform/storage/storage';
import type { Media } from './media';
import { PURPOSE, readPicked } from './pickedMedia';

// Android may end the app behind its camera. Once, at the next start, it then hands over what was taken.

const lostRow = (purpose: string) => `media/lost/${purpose}`;

async function keepLost() {
  const purpose = await getItem(PURPOSE);
  if (purpose === null) return;
  await removeItem(PURPOSE);
  const result = await getPendingResultAsync();
  if (!purpose || !result || !('assets' in result)) return;
  const media = await readPicked(result);
  if (media) await setItem(lostRow(purpose), JSON.stringify(media));
}

let keeping: Promise<void> | undefined;

/** Called at the start of the app. It stores what was taken, as the app may be ended again before anybody asks for that. */
export async function keepLostMedia() {
  if (!IS_ANDROID) return;
  keeping ??= keepLost();
  await keeping;
}

/** What was taken for this purpose before the app was ended; it is handed out once. */
export async function findLostMedia(purpose: string): Promise<Media | undefined> {
  await keepLostMedia();
  const row = lostRow(purpose);
  const kept = IS_ANDROID ? await getItem(row) : null;
  if (kept === null) return undefined;
  await removeItem(row);
  return JSON.parse(kept);
}
