/** @jest-environment ./src/training/journey/environment.ts */
import { testJourneys } from './journey';

// Jest can run test files in parallel, hence four shares.
testJourneys({ share: 1, of: 4 });
