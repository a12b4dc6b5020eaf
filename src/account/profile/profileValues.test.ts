/*
 * Checks the way from a stored user to the form's texts and back to the changes that are sent. The
 * record is in pounds and inches, the form in either unit, so most of the cases guard against
 * rounding that would alter a value nobody touched.
 */
import type { UserState } from '@/core/user/user';
import { changesOf, type ProfileValues, recordOf, switchUnit, valuesOf } from './profileValues';

const user: UserState = {
  email: 'mia@example.com',
  date_of_birth: '2008-02-29',
  use_metric: true,
  weight: { value: 180 },
  height: { value: 70 },
};

test('nothing changes by being looked at, in either unit', () => {
  expect(valuesOf(user)).toMatchObject({ weight: '81.6', height: '178' });
  // 81.6 kg converted back is 179.9 lb, not the stored 180, so a plain comparison of converted
  // numbers would report a change here.
  expect(changesOf(valuesOf(user), user)).toEqual({});
  const imperial = switchUnit(valuesOf(user), false);
  expect(imperial).toMatchObject({ weight: '180', height: '70' });
  expect(changesOf(imperial, user)).toEqual({ use_metric: false });
  expect(switchUnit(imperial, true)).toEqual(valuesOf(user));
});

test('every height and weight comes back as it was typed', () => {
  const typed = (values: Partial<ProfileValues>) => {
    const changes = changesOf({ ...valuesOf(user), ...values }, user);
    return valuesOf({ ...user, ...recordOf(changes) });
  };
  for (let height = 140; height <= 210; height++) {
    expect(typed({ height: String(height) }).height).toBe(String(height));
  }
  // Counts in whole grams, as adding 0.1 kg again and again would pile up rounding errors in the
  // text.
  for (let grams = 40_000; grams < 160_000; grams += 100) {
    const weight = String(grams / 1000);
    expect(typed({ weight }).weight).toBe(weight);
  }
});

// An emptied field is sent as null. A comma counts as a decimal point: 82.5 kg is 181.88 lb, sent
// as 181.9.
test.each<[Partial<ProfileValues>, object]>([
  [{ city: 'Oslo' }, { city: 'Oslo' }],
  [{ weight: '' }, { weight_lbs: null }],
  [{ height: '' }, { height_inches: null }],
  [{ weight: '82,5' }, { weight_lbs: 181.9 }],
  [
    { gender: 2, exclude_from_leaderboards: true },
    { gender: 2, exclude_from_leaderboards: true },
  ],
])('of %j only that is sent', (edit, changes) => {
  expect(changesOf({ ...valuesOf(user), ...edit }, user)).toEqual(changes);
});

test('what is taken back after a save without an answer is sent, as it was stored', () => {
  // `sent` is what the server may have stored already. Without it, a return to the loaded values
  // would count as no change, and the new email could stay there.
  const sent = changesOf({ ...valuesOf(user), email: 'mia@example.org', weight: '90' }, user);
  expect(changesOf(valuesOf(user), user, sent)).toEqual({ email: 'mia@example.com', weight_lbs: 180 });
  expect(changesOf({ ...valuesOf(user), weight: '80' }, user, sent)).toEqual({
    email: 'mia@example.com',
    weight_lbs: 176.4,
  });
});

// 179 cm becomes 70 inches, which alone would convert back to 178, so the switch has to remember
// what was typed.
test('what was typed in one unit is taken along to the other, and saved as it was typed', () => {
  const metric = { ...valuesOf(user), weight: '90', height: '179' };
  const imperial = switchUnit(metric, false);
  expect(imperial).toMatchObject({ weight: '198.4', height: '70' });
  expect(switchUnit(imperial, true)).toMatchObject({ weight: '90', height: '179' });

  const inPounds = switchUnit({ ...switchUnit(valuesOf(user), false), weight: '190' }, true);
  expect(inPounds).toMatchObject({ weight: '86.2', height: '178' });
  expect(changesOf(inPounds, user)).toEqual({ weight_lbs: 190 });
});
