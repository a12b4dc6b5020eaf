import { startTransition, useEffect, useState } from 'react';

type LazyPageProps = { isOpen: boolean; isNear: boolean; children: React.ReactNode };

/** Draws the open page at once, its neighbours when there is time, and the others not before they come near. */
export function LazyPage({ isOpen, isNear, children }: LazyPageProps) {
  const [isDrawn, setIsDrawn] = useState(isOpen);
  useEffect(() => {
    if (isNear) startTransition(() => setIsDrawn(true));
  }, [isNear]);
  return isDrawn || isOpen ? children : null;
}
