import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { useAppDispatch } from '@/core/hooks';
import type { Failure } from '@/core/server/ask';
import { fetchSessionTemplates, type WorkoutReply } from '@/planning/api';
import { keepWorkouts } from '@/planning/loading';
import { nextMoment } from '@/training/moments';

export type SessionTemplates = ReturnType<typeof useSessionTemplates>;

/**
 * The person's templates, loaded again each time the screen comes into view. What is in them stands in the store,
 * where the template editor changes it.
 */
export function useSessionTemplates() {
  const dispatch = useAppDispatch();
  const [templateIds, setTemplateIds] = useState<number[]>();
  const [error, setError] = useState<Failure>();
  const lastLoad = useRef(0);

  const load = useCallback(async () => {
    lastLoad.current += 1;
    const thisLoad = lastLoad.current;
    const askedAt = nextMoment();
    const answer = await fetchSessionTemplates();
    if (thisLoad !== lastLoad.current) return;
    setError(answer.error);
    if (!answer.data) return;
    dispatch(keepWorkouts(answer.data, askedAt));
    setTemplateIds(answer.data.map(({ id }) => id));
  }, [dispatch]);

  useFocusEffect(
    useCallback(() => {
      load();
    }, [load]),
  );

  /** Shows at once what the server has just done, also when loading the list again fails. */
  const change = (changed: (ids: number[]) => number[]) => {
    setTemplateIds((ids) => ids && changed(ids));
    return load();
  };
  return {
    templateIds,
    error,
    load,
    add(template: WorkoutReply) {
      dispatch(keepWorkouts([template]));
      return change((ids) => [...new Set([template.id, ...ids])]);
    },
    remove: (templateId: number) => change((ids) => ids.filter((id) => id !== templateId)),
  };
}
