import { Languages, load } from '@/common/languages';

// New texts stand in the component that shows them.
const TABLES = {
  [Languages.EN]: {
    AddExercise: 'Add Exercise',
    AddCircuit: 'Add Circuit',
    BrowseYouTube: 'Browse YouTube',
    Today: 'Today',
    SelectDate: 'Select Date',
    CoachInstructions: 'Coach Instructions',
  },
};

export const LocalizedStrings = load(TABLES);
