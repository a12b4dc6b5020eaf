/*
 * Requests the featured programs once on mount and returns them with a loading flag that starts
 * out true.
 */
import { useEffect, useState } from 'react';
import { isGood } from '@/core/client';
import { type FreeProgramRecord, getVantorixFeaturedPrograms } from './api';

/** The programs that are free for everybody. */
export function useFeaturedPrograms() {
  const [featuredPrograms, setFeaturedPrograms] = useState<FreeProgramRecord[]>([]);
  const [isLoading, setIsLoading] = useState(true);
  useEffect(() => {
    // Catching before `then` lets the last step run after a rejection too, so loading ends either
    // way.
    getVantorixFeaturedPrograms()
      .catch(() => undefined)
      .then((reply) => {
        if (isGood(reply)) setFeaturedPrograms(reply);
        setIsLoading(false);
      });
  }, []);
  return { featuredPrograms, isLoading };
}
