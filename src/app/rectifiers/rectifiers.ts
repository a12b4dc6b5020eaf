import '@/app/followUnit';
import '@/app/resendUnsent';
import { AuthRectifier } from '@/app/signIn/AuthRectifier';
import { getStore } from '@/app/store';
import { getCurrentRoute } from '@/core/navigation';
import { waitingIn } from '@/core/outbox/outbox';
import { onArrival } from '@/core/outbox/post';
import { outdate } from '@/core/server/serverData';
import { getDayOfSession } from '@/training/loading';
import { FeaturesRectifier } from './FeaturesRectifier';
import { FiguresRectifier } from './FiguresRectifier';
import { PrivacyRectifier } from './PrivacyRectifier';
import { TrainingRectifier } from './TrainingRectifier';

// They start with the app, live as long as it runs, and hear of each change in this order.
const trainingRectifier = new TrainingRectifier();
export const authRectifier = new AuthRectifier(trainingRectifier);
new PrivacyRectifier();
new FeaturesRectifier();
new FiguresRectifier();

// A session's cards show its latest comment. They are loaded again when one arrives that had to wait for a connection.
onArrival(({ sessionId, line }) => {
  const { dispatch, getState } = getStore();
  const isLast = waitingIn(getState().outbox, line).length === 1;
  // While the comments are open nobody sees a card, and it is loaded when they are left.
  if (!sessionId || !isLast || getCurrentRoute()?.name === 'SessionMessage') return;
  dispatch(getDayOfSession(sessionId));
  outdate({ type: 'SessionComments', id: sessionId });
});
