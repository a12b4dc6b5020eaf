/** @jest-environment ./src/training/journey/environment.ts */
import { testJourneys } from './journey';

// Shares count from 1, so this is the second one.
testJourneys({ share: 2, of: 4 });
