/** Whole units of all samples together. */
export const accumulateNutritionValues = (samples: { value?: number }[] = []) =>
  Math.round(samples.reduce((sum, { value = 0 }) => sum + value, 0));

/** A day, "YYYY-MM-DD", from its first to its last moment where the device is. */
export function createDateRange(date: string) {
  const [year, month, day] = date.split('-').map(Number);
  return {
    startDate: new Date(year, month - 1, day),
    endDate: new Date(year, month - 1, day, 23, 59, 59, 999),
  };
}
