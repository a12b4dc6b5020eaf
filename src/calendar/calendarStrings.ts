import { currentLanguage, Languages } from '@/common/languages';

const TABLES = {
  [Languages.EN]: {
    AddExercise: 'Add Exercise',
    AddCircuit: 'Add Circuit',
    BrowseYouTube: 'Browse YouTube',
    Today: 'Today',
    SelectDate: 'Select Date',
    CoachInstructions: 'Coach Instructions',
    StartSession: 'Start Session',
  },
};

export const load = (language: string) => TABLES[language as keyof typeof TABLES] ?? TABLES[Languages.EN];

export const LocalizedStrings = load(currentLanguage);
