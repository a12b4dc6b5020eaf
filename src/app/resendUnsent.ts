import { sendOutbox } from '@/core/outbox/post';
import { resendWith } from '@/core/outbox/resending';
import { catchUp } from '@/planning/writing/sendPlans';
import { saveAll } from '@/training/saving';
import { getStore } from './store';

const { dispatch } = getStore();

// What a person has made goes out again by itself, whichever screen is open.
resendWith(() => dispatch(saveAll));
resendWith(() => dispatch(catchUp()));
resendWith(() => dispatch(sendOutbox()));
