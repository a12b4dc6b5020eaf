export type Nutrient = 'energy' | 'protein' | 'carbohydrates' | 'fat';

/** What other apps have recorded of the person's food. */
export type HealthStore = {
  /** Asks the person to let this app read it. Which of it they allow stays unknown. */
  requestAuthorization: () => Promise<unknown>;
  /** Grams, or kilocalories of energy. */
  readSamples: (nutrient: Nutrient, startDate: Date, endDate: Date) => Promise<{ value: number }[]>;
};
