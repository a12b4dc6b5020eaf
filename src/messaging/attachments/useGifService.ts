import { useEffect, useState } from 'react';
import { console } from '@/core/logger';
import { urlFormatter } from '@/core/server/client';

/** What the service answers, as far as the app reads it. */
export type GifsReply = { results: { title?: string; media: { gif: { url: string } }[] }[] };

export type Gif = { url: string; title?: string };

const KEY = process.env.EXPO_PUBLIC_GIF_KEY ?? '';

const MOST_RESULTS = 46;

function addressFor(terms: string) {
  const wanted = `key=${KEY}&media_filter=minimal&limit=${MOST_RESULTS}&contentfilter=high`;
  const call = terms ? `search?${wanted}&q=${encodeURIComponent(terms)}` : `trending?${wanted}`;
  // Without a service of its own a build asks the server, which has a few.
  return `${process.env.EXPO_PUBLIC_GIF_API ?? urlFormatter('')}v1/${call}`;
}

/** Somebody else's service: it gets the terms, and nothing about the user. */
async function findGifs(terms: string, signal: AbortSignal): Promise<Gif[]> {
  const reply = await fetch(addressFor(terms), { signal });
  const { results }: GifsReply = await reply.json();
  return results.map(({ title, media: [{ gif }] }) => ({ title, url: gif.url }));
}

const LONGEST_SEARCH_MS = 15_000;

/** GIFs for what is searched for, or those that people like now. If none are found, the ones before stay. */
export function useGifService() {
  const [searchTerms, setSearchTerms] = useState('');
  const [gifs, setGifs] = useState<Gif[]>([]);
  const [state, setState] = useState<'searching' | 'done' | 'failed'>('searching');
  const [tries, setTries] = useState(1);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each try asks once more
  useEffect(() => {
    const search = new AbortController();
    const ending = setTimeout(() => search.abort(), LONGEST_SEARCH_MS);
    // An answer to earlier terms may come last.
    let isWanted = true;
    findGifs(searchTerms, search.signal).then(
      (found) => {
        if (!isWanted) return;
        setState('done');
        if (found.length > 0) setGifs(found);
      },
      (error) => {
        if (!isWanted) return;
        console.warn('No GIFs came', error);
        setState('failed');
      },
    );
    return () => {
      isWanted = false;
      clearTimeout(ending);
      search.abort();
    };
  }, [searchTerms, tries]);

  function retry() {
    setState('searching');
    setTries(tries + 1);
  }
  return { gifs, searchTerms, setSearchTerms, state, retry };
}
