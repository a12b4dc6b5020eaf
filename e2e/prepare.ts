import { buildBrowserBundle } from '../scripts/browserBundle.ts';
import { buildPage } from '../scripts/buildPage.ts';
import { galleryFolder } from './openGallery.ts';
import { makeWorld } from './world.ts';

/** Before the first journey: what all of them stand on is made once. */
export default async function prepare() {
  await Promise.all([buildBrowserBundle(), makeWorld()]);
  await buildPage('e2e/gallery/index.tsx', galleryFolder);
}
