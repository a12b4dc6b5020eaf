import { useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { OptionSheet } from './OptionSheet';

type DropDownFieldProps = {
  /** What is chosen, for screen readers. */
  'aria-label': string;
  options: { id: number; title: string }[];
  value: number;
  /** The name of the value, which may be none of the options. */
  text: string;
  onChange: (value: number) => void;
  /** A picture of the value, drawn before its name. */
  picture?: React.ReactNode;
  /** What the button says that confirms the choice. */
  buttonText?: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
};

/** A line of a form that shows a choice and opens the others. */
export function DropDownField({ text, onChange, picture, style, ...choice }: DropDownFieldProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Pressable
        role="button"
        aria-label={`${choice['aria-label']}: ${text}`}
        onPress={() => setIsOpen(true)}
        style={[styles.row, style]}
      >
        {picture}
        <Paragraph numberOfLines={1} style={styles.text}>
          {text}
        </Paragraph>
        <Icon name="chevron-down" size={20} color={COLORS.DARK_GRAY} />
      </Pressable>
      <OptionSheet {...choice} isOpen={isOpen} close={() => setIsOpen(false)} onSelect={onChange} />
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    ...Layout.rowRowSpaceBetween,
    gap: PADDING_INCREMENT,
    minHeight: 44,
    borderBottomWidth: 2,
    borderBottomColor: COLORS.GRAY,
  },
  text: { flex: 1, fontSize: 14 },
});
