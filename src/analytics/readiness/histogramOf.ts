const SCORES = [1, 2, 3, 4, 5];

/** With few answers each block stands for one of them, with many for so many percent. */
const PERCENT_OF_BLOCK = 8;
const FEW = 10;

/** How often each answer was given. */
export const histogramOf = (values: number[]) =>
  SCORES.map((score) => {
    const count = values.filter((value) => value === score).length;
    const share = (count * 100) / values.length;
    return {
      score,
      percentage: Math.round(share),
      blocks: values.length <= FEW ? count : Math.ceil(share / PERCENT_OF_BLOCK),
    };
  });
