import { IS_IOS } from '@/platform/device/flags';
import type { HealthStore, Nutrient } from './HealthStore';

type HealthKit = {
  requestAuthorization: (kinds: { toRead: string[] }) => Promise<boolean>;
  queryQuantitySamples: (
    kind: string,
    options: { limit: number; unit: string; filter: { date: { startDate: Date; endDate: Date } } },
  ) => Promise<readonly { quantity: number }[]>;
};

const KINDS: Record<Nutrient, { kind: string; unit: string }> = {
  energy: { kind: 'HKQuantityTypeIdentifierDietaryEnergyConsumed', unit: 'kcal' },
  protein: { kind: 'HKQuantityTypeIdentifierDietaryProtein', unit: 'g' },
  carbohydrates: { kind: 'HKQuantityTypeIdentifierDietaryCarbohydrates', unit: 'g' },
  fat: { kind: 'HKQuantityTypeIdentifierDietaryFatTotal', unit: 'g' },
};

const ALL_SAMPLES = 0;

function connect(): HealthStore | undefined {
  // The package loads on Android, too, but finds nothing to connect with.
  if (!IS_IOS) return undefined;
  let healthKit: HealthKit;
  try {
    // Only builds for Apple's store have this package, and the permission that it needs.
    healthKit = require('@kingstinct/react-native-healthkit');
  } catch {
    return undefined;
  }
  return {
    requestAuthorization: () =>
      healthKit.requestAuthorization({ toRead: Object.values(KINDS).map(({ kind }) => kind) }),
    async readSamples(nutrient, startDate, endDate) {
      const { kind, unit } = KINDS[nutrient];
      const filter = { date: { startDate, endDate } };
      const samples = await healthKit.queryQuantitySamples(kind, { limit: ALL_SAMPLES, unit, filter });
      return samples.map(({ quantity }) => ({ value: quantity }));
    },
  };
}

/** Missing where the device, or this build, has no access to such records. */
export const healthStore = connect();
