/** The record with the changes laid over it; `saved` turns false where a value differs that the server keeps. */
export declare function completeAssign<T extends { id: number; saved: boolean }>(
  base: T,
  ...changes: Partial<T>[]
): T;
