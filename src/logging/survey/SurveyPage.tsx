import type { ComponentRef } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H2 } from '@/common/kit/text/H2';
import { H4 } from '@/common/kit/text/H4';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { Text } from '@/platform/text/Text';
import { useColumnSize } from '@/platform/windows/columnSize';
import type { SurveyQuestion } from '@/training/survey';
import { PulsingButton } from './PulsingButton';
import { SurveyAnswerIcon } from './SurveyAnswerIcon';

/** From the worst answer to the best. */
const ANSWER_COLORS = ['#E81017', '#e24e30', '#dc8c48', '#6ea55f', '#00BD76'];

const LABELS: Record<string, string> = { happy: 'Good', irritable: 'Very Poor' };

function getLabel(label: string, title: string) {
  if (title.toLowerCase() === 'soreness' && label.toLowerCase() === 'ok') return 'Moderate';
  return LABELS[label?.toLowerCase()] ?? label;
}

const getTitle = (title: string) => (title.toLowerCase() === 'sleep quality' ? 'Sleep' : title).toUpperCase();

/** Grows with wide screens. */
const getAnswerHeight = (width: number) => (width > 500 ? (60 * 1.2 * width) / 563 : 60);

/** In a lower window the icon gives its room to the answers. */
const LEAST_HEIGHT_WITH_ICON = 300;

type SurveyPageProps = {
  titleRef: React.Ref<ComponentRef<typeof Text>>;
  question: SurveyQuestion;
  /** The id of the chosen answer. */
  selected?: number;
  /** The least height of the page: with large text it is longer. */
  height: number;
  onLayout: (event: LayoutChangeEvent) => void;
  answer: (answerId: number) => void;
};

/** One question of the readiness survey. */
export function SurveyPage({ titleRef, question, selected, height, onLayout, answer }: SurveyPageProps) {
  const { width } = useColumnSize();
  const { title, questionType, answers } = question;
  const chosen = answers.findIndex(({ id }) => id === selected);
  return (
    <View onLayout={onLayout} style={[styles.page, { minHeight: height }]}>
      <H4 allowFontScaling>Readiness Survey</H4>
      <H2 ref={titleRef} allowFontScaling>
        {getTitle(title)}
      </H2>
      <View style={styles.icon}>
        {height > LEAST_HEIGHT_WITH_ICON && (
          <SurveyAnswerIcon
            questionType={questionType}
            answerIndex={Math.max(0, chosen)}
            color={ANSWER_COLORS[chosen] ?? COLORS.GRAY}
          />
        )}
      </View>
      <View
        role="radiogroup"
        aria-label={getTitle(title)}
        style={[styles.answers, { minHeight: getAnswerHeight(width) }]}
      >
        {answers.map(({ id, value, label }, index) => {
          const isSelected = index === chosen;
          // White text can be read on the first colour only, the darkest one.
          const color = !isSelected
            ? COLORS.FOREGROUND
            : index === 0
              ? COLORS.ALWAYS_WHITE
              : COLORS.ALWAYS_BLACK;
          return (
            <PulsingButton
              key={id}
              isSelected={isSelected}
              color={ANSWER_COLORS[index] ?? COLORS.BLUE}
              label={`${value}, ${getLabel(label, title)}`}
              onPress={() => answer(id)}
            >
              <Paragraph allowFontScaling={false} style={[styles.value, { color }]}>
                {value}
              </Paragraph>
              <Paragraph
                numberOfLines={1}
                adjustsFontSizeToFit
                allowFontScaling={false}
                style={[styles.label, { color }]}
              >
                {getLabel(label, title)}
              </Paragraph>
            </PulsingButton>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { padding: 20 },
  // The icon takes up the free room: so the answers are at the bottom, where the thumb reaches them.
  icon: { ...Layout.columnJustifyCenter, flexGrow: 1, paddingVertical: PADDING_INCREMENT },
  answers: { ...Layout.rowRowSpaceBetween, alignItems: 'stretch', gap: PADDING_INCREMENT / 2 },
  value: { fontSize: 24, lineHeight: 28, fontWeight: '600' },
  label: { fontSize: 12, textAlign: 'center' },
});
