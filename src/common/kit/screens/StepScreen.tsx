import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Body } from '@/common/kit/text/Body';
import { FullScreenView } from './FullScreenView';
import { Header } from './Header';

type StepScreenProps = {
  /** Stands above the title. */
  picture: React.ReactNode;
  title: string;
  description: string;
  children?: React.ReactNode;
  /** Stays in sight below what scrolls. */
  buttons: React.ReactNode;
};

/** One step of a way through several screens. */
export function StepScreen({ picture, title, description, children, buttons }: StepScreenProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <FullScreenView>
      <ScrollView
        automaticallyAdjustKeyboardInsets
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        <Header title={title} description={description} style={{ description: styles.description }}>
          {picture}
        </Header>
        <Body>{children}</Body>
      </ScrollView>
      <View style={[styles.buttons, { paddingBottom: Math.max(16, bottom) }]}>{buttons}</View>
    </FullScreenView>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingBottom: 24 },
  description: { paddingHorizontal: 0 },
  buttons: { paddingHorizontal: 24 },
});
