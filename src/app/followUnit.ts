import { keepInStep } from '@/core/server/accountUnit';
import { ACTIONS } from '@/core/user/user';
import { getStore } from './store';

const { dispatch, getState } = getStore();

/** Whether the unit was chosen on this device and the server has yet to hear of it. */
const isChoiceOnItsWay = () =>
  Object.values(getState().outbox).some(
    ({ call, refusal }) => !refusal && call.body !== undefined && 'use_metric' in call.body,
  );

keepInStep({
  read: () => getState().user.use_metric,
  change(isMetric) {
    if (!isChoiceOnItsWay()) dispatch({ type: ACTIONS.UPDATED, key: 'use_metric', value: isMetric });
  },
});
