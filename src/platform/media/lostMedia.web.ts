import type { Media } from './media';

// A browser keeps the page while it lets somebody choose a file.

export async function keepLostMedia() {}

export const findLostMedia = async (_purpose: string): Promise<Media | undefined> => undefined;
