import { useEffect, useState } from 'react';
import { VIMEO_FACTS } from '@/core/links';
import { getVimeoId, getYouTubePreview } from './videoLinks';

async function getVimeoPreview(id: string): Promise<string | undefined> {
  const reply = await fetch(`${VIMEO_FACTS}${id.match(/\d+/)}.json`);
  const [video] = await reply.json();
  return video?.thumbnail_small;
}

/** The address of a still picture of the linked video, once it is known. */
export function useVideoPicture(link: string | null | undefined) {
  const youTubePicture = getYouTubePreview(link);
  const vimeoId = youTubePicture ? null : getVimeoId(link);
  const [found, setFound] = useState<{ vimeoId: string; picture?: string }>();
  useEffect(() => {
    if (!vimeoId) return;
    getVimeoPreview(vimeoId).then(
      (picture) => setFound({ vimeoId, picture }),
      () => {},
    );
  }, [vimeoId]);
  // The answer for an earlier link may come late.
  return youTubePicture ?? (found?.vimeoId === vimeoId ? found?.picture : undefined);
}
