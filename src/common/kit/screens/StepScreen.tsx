/*
 * Lays out a picture, a title with its description and optional content in one scrolling column,
 * while the buttons stand outside it.
 */
import { StyleSheet } from 'react-native';
import { Body } from '@/common/kit/text/Body';
import { Header } from './Header';
import { ScrollWithButtons } from './ScrollWithButtons';

type StepScreenProps = {
  /** Stands above the title. */
  picture: React.ReactNode;
  title: string;
  description: string;
  children?: React.ReactNode;
  /**
   * `ScrollWithButtons` keeps them clear of the bottom inset, with at least 16 of padding.
   */
  buttons: React.ReactNode;
};

/** One step of a way through several screens. */
export const StepScreen = ({ picture, title, description, children, buttons }: StepScreenProps) => (
  <ScrollWithButtons buttons={buttons}>
    <Header title={title} description={description} style={{ description: styles.description }}>
      {picture}
    </Header>
    <Body>{children}</Body>
  </ScrollWithButtons>
);

const styles = StyleSheet.create({ description: { paddingHorizontal: 0 } });
