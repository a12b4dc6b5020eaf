/*
 * Checks which weights are offered, and under which titles, for combinations of the account's
 * unit, the reader's role and the measure already present. Id and title are compared together,
 * because in a metric account the usual weight keeps its id but reads as kilograms.
 */
import { configureStore } from '@reduxjs/toolkit';
import { renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { PARAM_TYPE_WEIGHT, PARAM_TYPE_WEIGHT_KG } from '@/common/parameterTypes';
import { useParamTypeOptions } from './useParamTypeOptions';

const LB = `${PARAM_TYPE_WEIGHT} Weight (lb)`;
const KG = `${PARAM_TYPE_WEIGHT_KG} Weight (kg)`;

test.each<[reader: string, isMetric: boolean, isCoach: boolean, present: number, weights: string[]]>([
  ['an athlete in pounds', false, false, PARAM_TYPE_WEIGHT, [LB]],
  ['one with a kettlebell', false, false, PARAM_TYPE_WEIGHT_KG, [LB, KG]],
  ['an athlete in kilograms', true, false, PARAM_TYPE_WEIGHT_KG, [KG]],
  [
    'one with an exercise of the library',
    true,
    false,
    PARAM_TYPE_WEIGHT,
    [`${PARAM_TYPE_WEIGHT} Weight (kg)`],
  ],
  ['a coach', true, true, PARAM_TYPE_WEIGHT, [LB, KG]],
])('the weights that %s can choose', (_, use_metric, isCoach, present, weights) => {
  // The hook selects nothing but `user.use_metric`, so this small state is enough.
  const store = configureStore({ reducer: () => ({ user: { use_metric } }) });
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = renderHook(() => useParamTypeOptions(false, isCoach, present), { wrapper });
  const options = result.current.map(({ id, title }) => `${id} ${title}`);
  // Other measures are dropped here, so changes to them don't break these cases.
  expect(options.filter((option) => /Weight/.test(option))).toEqual(weights);
});
