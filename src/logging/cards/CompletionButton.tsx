/*
 * Offers one action in two looks: a prominent button while the item is open and a green
 * "Completed" once it is done. It keeps no state of its own. Both looks call the same onPress, so
 * the caller has to toggle the value and pass it back as isCompleted.
 */
import { StyleSheet } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { TextButton } from '@/common/kit/buttons/TextButton';
import { COLORS } from '@/common/kit/look/theme';
import { useSingleTap } from '@/common/useSingleTap';

type CompletionButtonProps = { isCompleted: boolean; onPress: () => void };

/** For an exercise without sets or a circuit without a score, which are only ticked off. */
export function CompletionButton({ isCompleted, onPress }: CompletionButtonProps) {
  const toggle = useSingleTap(onPress);
  return isCompleted ? (
    <TextButton text="Completed" onPress={toggle} buttonStyle={styles.button} textStyle={styles.text} />
  ) : (
    <PrimaryButton text="Mark As Completed" onPress={toggle} />
  );
}

const styles = StyleSheet.create({
  button: { paddingHorizontal: 24, paddingVertical: 12, backgroundColor: COLORS.GREEN },
  text: { color: COLORS.ALWAYS_BLACK },
});
