/*
 * Lays out the full-screen pages that greet, ask or congratulate during the onboarding. Picture,
 * title, description and children scroll together, while the button keeps its place below them.
 * The page has no logic of its own: each caller passes a finished button with its own handler.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Scene } from '@/common/kit/art/Scene';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Header } from '@/common/kit/screens/Header';
import { SystemSigns } from '@/common/kit/screens/SystemSigns';
import { Body } from '@/common/kit/text/Body';

type WelcomePageProps = {
  /** Stands above the title. */
  picture?: React.ReactNode;
  title: string;
  description?: string;
  children?: React.ReactNode;
  button: React.ReactNode;
};

/** White on a dark picture, in both themes. */
export function WelcomePage({ picture, title, description, children, button }: WelcomePageProps) {
  // The page fills the whole screen and keeps clear of the system bars itself. At the bottom the
  // larger value wins: with an inset of 0 there are still two increments of padding under the
  // button.
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: Math.max(bottom, 2 * PADDING_INCREMENT) }]}>
      <SystemSigns on="dark" />
      <Scene />
      <ScrollView contentContainerStyle={styles.content}>
        <Header
          title={title}
          description={description}
          textColor={COLORS.ALWAYS_WHITE}
          style={{ description: styles.description }}
        >
          {picture}
        </Header>
        <Body>{children}</Body>
      </ScrollView>
      <Body>{button}</Body>
    </View>
  );
}

/**
 * `flexGrow` lets short content fill the height, so that it is centred; longer content grows past
 * it and scrolls.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.ALWAYS_BLACK },
  content: { flexGrow: 1, justifyContent: 'center', paddingBottom: 3 * PADDING_INCREMENT },
  description: { fontSize: 16, paddingHorizontal: 0 },
});
