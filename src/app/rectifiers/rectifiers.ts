import { AuthRectifier } from '@/app/signIn/AuthRectifier';
import { getStore } from '@/app/store';
import { sendOutbox } from '@/core/outbox/post';
import { resendWith } from '@/core/outbox/resending';
import { catchUp } from '@/planning/writing/sendPlans';
import { FeaturesRectifier } from './FeaturesRectifier';
import { PrivacyRectifier } from './PrivacyRectifier';
import { TrainingRectifier } from './TrainingRectifier';

// They start with the app, live as long as it runs, and hear of each change in this order.
const trainingRectifier = new TrainingRectifier();
export const authRectifier = new AuthRectifier(trainingRectifier);
new PrivacyRectifier();
new FeaturesRectifier();

resendWith(() => getStore().dispatch(sendOutbox()));
resendWith(() => getStore().dispatch(catchUp()));
