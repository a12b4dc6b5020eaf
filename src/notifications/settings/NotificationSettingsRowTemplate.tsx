/*
 * Sets the three columns of the settings table. The template only places the nodes it is given,
 * and the header goes through the same template as the rows, so the headings stand above the
 * switches.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Paragraph } from '@/common/kit/text/Paragraph';

type NotificationSettingsRowTemplateProps = {
  firstColumn: ReactNode;
  /** Of the pushes. */
  secondColumn: ReactNode;
  /** Of the e-mails. */
  thirdColumn: ReactNode;
  /**
   * Comes after the row's own styles and wins where both set the same property; a
   * `paddingVertical` merely adds to the horizontal padding.
   */
  rowStyles?: StyleProp<ViewStyle>;
};

export const NotificationSettingsRowTemplate = ({
  firstColumn,
  secondColumn,
  thirdColumn,
  rowStyles,
}: NotificationSettingsRowTemplateProps) => (
  <View style={[styles.row, rowStyles]}>
    <View style={styles.description}>{firstColumn}</View>
    <View style={styles.column}>{secondColumn}</View>
    <View style={styles.column}>{thirdColumn}</View>
  </View>
);

/**
 * The switch columns are narrow, so a heading shrinks to fit and grows with the system's font size
 * by no more than a tenth.
 */
const Title = ({ text }: { text: string }) => (
  <Paragraph numberOfLines={1} adjustsFontSizeToFit maxFontSizeMultiplier={1.1} style={styles.title}>
    {text}
  </Paragraph>
);

export const NotificationSettingsHeader = () => (
  <NotificationSettingsRowTemplate
    firstColumn={
      <Paragraph numberOfLines={1} style={styles.bold}>
        Notification
      </Paragraph>
    }
    secondColumn={<Title text="Push" />}
    thirdColumn={<Title text="Email" />}
  />
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 17 },
  description: { flex: 5, marginRight: PADDING_INCREMENT },
  column: { flex: 1, minWidth: 56, alignItems: 'center' },
  bold: { fontWeight: 'bold' },
  title: { fontWeight: 'bold', textAlign: 'center' },
});
