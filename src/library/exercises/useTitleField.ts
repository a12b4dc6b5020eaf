import { useEffect, useState } from 'react';
import { isTitleAvailable } from '@/library/api';

/** The title of an exercise or a circuit while it is typed: not blank, and not that of another own one. */
export function useTitleField(kind: 'exercises' | 'circuits', ownTitle?: string, defaultTitle?: string) {
  const [title, setTitle] = useState(ownTitle ?? defaultTitle);
  // Answers come in any order: each is about the title that it was asked for.
  const [takenTitles, setTakenTitles] = useState<string[]>([]);
  const trimmed = title?.trim() ?? '';
  // The item's own title is not taken, so that its capitals can be corrected.
  const isOwn = trimmed.toLowerCase() === ownTitle?.trim().toLowerCase();

  useEffect(() => {
    if (!trimmed || isOwn) return;
    isTitleAvailable(kind, trimmed).then(({ data }) => {
      if (data && !data.isAvailable) setTakenTitles((titles) => [...titles, trimmed]);
    });
  }, [kind, trimmed, isOwn]);

  const isTaken = !isOwn && takenTitles.includes(trimmed);
  return {
    title: title ?? '',
    setTitle,
    isGood: trimmed !== '' && !isTaken,
    errors: {
      hasError: title !== undefined && (trimmed === '' || isTaken),
      errorText: isTaken ? 'Title already in use' : '',
    },
  };
}
