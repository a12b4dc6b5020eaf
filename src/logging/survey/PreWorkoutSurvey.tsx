import { ScrollView } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { H2 } from '@/common/kit/text/H2';
import { H4 } from '@/common/kit/text/H4';
import { useAppSelector } from '@/core/hooks';

type PreWorkoutSurveyProps = { sessionId: number; goForward: () => void };

export function PreWorkoutSurvey({ sessionId, goForward }: PreWorkoutSurveyProps) {
  const survey = useAppSelector(({ training }) => training.surveyLookup[sessionId]);
  return (
    <ScrollView contentContainerStyle={{ padding: 20 }}>
      <H4>Readiness Survey</H4>
      {survey?.questions.map(({ id, title }) => (
        <H2 key={id}>{title}</H2>
      ))}
      <PrimaryButton text="Next" onPress={goForward} />
    </ScrollView>
  );
}
