import { buildBrowserBundle } from '../scripts/browserBundle.ts';
import { buildGallery } from '../scripts/buildGallery.ts';
import { galleryFolder } from './openGallery.ts';
import { makeWorld } from './world.ts';

/** Before the first journey: what all of them stand on is made once. */
export default async function prepare() {
  await Promise.all([buildBrowserBundle(), makeWorld()]);
  await buildGallery(galleryFolder);
}
