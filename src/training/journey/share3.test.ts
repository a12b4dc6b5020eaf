/** @jest-environment ./src/training/journey/environment.ts */
import { testJourneys } from './journey';

// Differs from the other shares in its number only.
testJourneys({ share: 3, of: 4 });
