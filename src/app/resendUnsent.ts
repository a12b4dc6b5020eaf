// Imported for what it does: it shows messages that have reached the server, also before a conversation is opened.
import '@/messaging/conversation/conversation';
import { catchUpOnLoads } from '@/calendar/weeks/loadWeeks';
import { onArrival, sendOutbox } from '@/core/outbox/post';
import { resendWith } from '@/core/outbox/resending';
import { takeInWorkingMax } from '@/history/workingMax/saveWorkingMax';
import { sendDevice } from '@/notifications/device';
import { catchUp } from '@/planning/writing/sendPlans';
import { saveAll } from '@/training/saving';
import { WORKING_MAXES } from '@/training/workingMaxes';
import { getStore } from './store';

const { dispatch } = getStore();

// What a person has made goes out again by itself, whichever screen is open.
resendWith(() => dispatch(saveAll));
resendWith(() => dispatch(catchUp()));
resendWith(() => dispatch(sendOutbox()));
resendWith(sendDevice);
// Weeks that did not load are asked for again.
resendWith(() => dispatch(catchUpOnLoads()));

onArrival((posted, reply) => {
  if (posted.line === WORKING_MAXES) dispatch(takeInWorkingMax(posted, reply));
});
