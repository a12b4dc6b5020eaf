import { AuthRectifier } from '@/app/signIn/AuthRectifier';
import { FeaturesRectifier } from './FeaturesRectifier';
import { PrivacyRectifier } from './PrivacyRectifier';
import { TrainingRectifier } from './TrainingRectifier';
import { WorkingMaxRectifier } from './WorkingMaxRectifier';

// They start with the app, live as long as it runs, and hear of each change in this order.
const trainingRectifier = new TrainingRectifier();
export const authRectifier = new AuthRectifier(trainingRectifier);
new PrivacyRectifier();
new WorkingMaxRectifier();
new FeaturesRectifier();
