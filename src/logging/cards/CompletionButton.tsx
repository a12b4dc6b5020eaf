import { StyleSheet } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { TextButton } from '@/common/kit/buttons/TextButton';
import { COLORS } from '@/common/kit/look/theme';

type CompletionButtonProps = { isCompleted: boolean; onPress: () => void };

/** For what is ticked off, without sets or a score. */
export function CompletionButton({ isCompleted, onPress }: CompletionButtonProps) {
  return isCompleted ? (
    <TextButton text="Completed" onPress={onPress} buttonStyle={styles.button} textStyle={styles.text} />
  ) : (
    <PrimaryButton text="Mark As Completed" onPress={onPress} />
  );
}

const styles = StyleSheet.create({
  button: { paddingHorizontal: 24, paddingVertical: 12, backgroundColor: COLORS.GREEN },
  text: { color: COLORS.ALWAYS_BLACK },
});
