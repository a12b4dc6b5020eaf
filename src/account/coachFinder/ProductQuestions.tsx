/*
 * Asks the two questions of the coach finder. Both screens read the same query and share
 * `Question` for display; they differ in where the question comes from and where the answer leads.
 * The first passes the chosen title on as `goal`, the second finds its question by that title and
 * adds the `answer`. Only titles travel in the route, so they must match the server's data
 * exactly.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { CheckButton } from '@/account/onboarding/CheckButton';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { Loading } from '@/common/kit/screens/Loading';
import { StepScreen } from '@/common/kit/screens/StepScreen';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { type CoachFinderOption, useCoachFinderQuery } from './api';
import { ONBOARDING } from './CoachFinder';
import type { CoachFinderNavigation } from './Marketplace';

type Flow = { flow: string };

/** The first question. */
export function ProductQuestions({ route }: ScreenProps<Flow>) {
  const navigation = useNavigation<CoachFinderNavigation>();
  const { flow } = route.params;
  const isInOnboarding = flow === ONBOARDING;
  const { data: question, error, refetch } = useCoachFinderQuery();
  // Reports the opening once per mount, not on each render or when the questions arrive.
  useEffect(() => {
    EventTrackingService.track(SEGMENT_EVENTS.FindCoachOpened.key, { isInOnboarding });
  }, [isInOnboarding]);

  // An error counts only while there is nothing to show: if a later request fails, the questions
  // already loaded stay on the screen.
  if (error && !question) return <LoadFailed what="Questions" error={error} retry={refetch} />;
  if (!question) return <Loading />;
  return (
    <Question
      question={question}
      onNext={({ title }) => {
        EventTrackingService.track(SEGMENT_EVENTS.CategoryOneChoice.key, {
          choiceText: title,
          isInOnboarding,
        });
        navigation.navigate('ProductQuestionsTwo', { flow, goal: title });
      }}
    />
  );
}

/** The question that the first answer leads to. */
export function ProductQuestionsTwo({ route }: ScreenProps<Flow & { goal: string }>) {
  const navigation = useNavigation<CoachFinderNavigation>();
  const { flow, goal } = route.params;
  const { data } = useCoachFinderQuery();
  // The options of the first question are questions themselves: a `goal` of "Strength" picks that
  // option, and its own title, subtitle and options fill this screen.
  const question = data?.options?.find(({ title }) => title === goal);
  if (!question) return <Loading />;
  return (
    <Question
      question={question}
      onNext={({ title: answer, teams = [] }) => {
        // Options may come without `teams`; the default makes them count as none instead of
        // failing at `length`.
        EventTrackingService.track(SEGMENT_EVENTS.CategoryTwoChoice.key, {
          choiceText: answer,
          isInOnboarding: flow === ONBOARDING,
        });
        const choice = { flow, goal, answer };
        // A list of one would be a needless stop, so a single program opens at once. With two, or
        // with none, the way goes through `Results`.
        if (teams.length === 1) navigation.navigate('ProductDetail', { ...choice, team: teams[0].title });
        else navigation.navigate('Results', choice);
      }}
    />
  );
}

type QuestionProps = { question: CoachFinderOption; onNext: (choice: CoachFinderOption) => void };

/**
 * Shows a question and holds the selection until "Next" hands the whole option to `onNext`.
 * Options with an empty `teams` list are hidden, as they would lead nowhere. Those without the
 * field stay, because they lead to another question.
 */
function Question({ question: { title, subtitle = '', icon, options = [] }, onNext }: QuestionProps) {
  const navigation = useNavigation();
  // Keeps the title instead of the option object, so the selection survives when the query
  // delivers new objects. Two options with the same title would both look selected.
  const [chosen, setChosen] = useState<string>();
  // Undefined until something is chosen, which disables "Next".
  const choice = options.find((option) => option.title === chosen);
  return (
    <StepScreen
      picture={<RemoteImage url={icon} style={{ width: 64, height: 42 }} />}
      title={title}
      description={subtitle}
      buttons={
        <>
          <PrimaryButton text="Next" disabled={!choice} onPress={() => choice && onNext(choice)} />
          <SecondaryButton text="Back" onPress={navigation.goBack} />
        </>
      }
    >
      <View role="radiogroup" aria-label={title}>
        {options
          .filter(({ teams }) => !teams || teams.length > 0)
          .map((option) => (
            <CheckButton
              key={`${option.index} ${option.title}`}
              text={option.title}
              selected={option.title === chosen}
              onPress={() => setChosen(option.title)}
            />
          ))}
      </View>
    </StepScreen>
  );
}
