import { type DependencyList, useEffect, useEffectEvent, useRef } from 'react';

/** An effect for changes alone: it sits out the first drawing. */
export function useUpdateEffect(effect: () => void, dependencies: DependencyList) {
  const isFirst = useRef(true);
  const run = useEffectEvent(effect);
  useEffect(
    () => {
      if (!isFirst.current) run();
      isFirst.current = false;
    },
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names what it follows
    dependencies,
  );
}
