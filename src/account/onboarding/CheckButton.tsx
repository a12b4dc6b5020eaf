/*
 * Draws a bordered box that acts as one radio button. It keeps no state: the parent passes
 * `selected` and changes it in `onPress`, so it is the parent that sees to it that just one box of
 * a group is selected. The selected box gets a blue border and a check mark.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';

type CheckButtonProps = { text: string; selected: boolean; onPress: () => void };

/** One of several choices. Put them into a view with the role "radiogroup". */
export const CheckButton = ({ text, selected, onPress }: CheckButtonProps) => (
  <Pressable
    role="radio"
    aria-label={text}
    aria-checked={selected}
    onPress={onPress}
    style={[styles.box, selected && { borderColor: COLORS.BLUE }]}
  >
    <Paragraph style={styles.text}>{text}</Paragraph>
    {selected && (
      <View testID="check-icon" style={styles.mark}>
        <Icon name="check-circle" size={18} color={COLORS.BLUE} />
      </View>
    )}
  </Pressable>
);

/**
 * `mark` is positioned absolutely and takes no room in the row, so the text stays centred when the
 * mark appears.
 */
const styles = StyleSheet.create({
  box: {
    ...Layout.rowJustifiedCentered,
    minHeight: 60,
    marginBottom: 2 * PADDING_INCREMENT,
    paddingHorizontal: 5 * PADDING_INCREMENT,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: COLORS.LIGHT_GRAY,
  },
  text: { fontSize: 14, fontWeight: 'bold', textAlign: 'center' },
  mark: { position: 'absolute', right: 2 * PADDING_INCREMENT },
});
