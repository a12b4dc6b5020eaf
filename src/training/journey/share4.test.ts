/** @jest-environment ./src/training/journey/environment.ts */
import { testJourneys } from './journey';

// The last one, as `share` has reached `of`.
testJourneys({ share: 4, of: 4 });
