/*
 * Draws the top row of a card, in which the title and the three-dot button share one press
 * handler.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { ThreeDotMenuButton } from '@/common/kit/buttons/ThreeDotMenuButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { H2 } from '@/common/kit/text/H2';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';

type CardTitleProps = { title: string; openMenu: () => void; isBusy?: boolean; children?: React.ReactNode };

/** The title of a card, which opens its menu. That needs the server: without a connection an alert says so instead. */
export function CardTitle({ title, openMenu, isBusy, children }: CardTitleProps) {
  const { online, showOfflineAlert } = useOfflineAlertMode();
  // Chosen in each render, so a change of the connection takes effect with the next one.
  const press = online ? openMenu : showOfflineAlert;
  // The title is just a larger touch target. It is kept out of the accessibility tree and the tab
  // order, because the labelled button beside it does the same and would otherwise be met twice.
  // Children are drawn above the title and open the menu too.
  return (
    <View style={styles.row}>
      <Pressable accessible={false} tabIndex={-1} onPress={press} style={styles.text}>
        {children}
        <H2 allowFontScaling maxFontSizeMultiplier={2}>
          {title.trim()}
        </H2>
      </Pressable>
      <ThreeDotMenuButton aria-label={`Menu of ${title.trim()}`} onPress={press} isBusy={isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, marginBottom: PADDING_INCREMENT },
  text: { flex: 1, marginRight: PADDING_INCREMENT },
});
