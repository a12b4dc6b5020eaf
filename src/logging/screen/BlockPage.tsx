import { useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { Block } from '@/logging/cards/Block';
import { LoggingScrollViewContext } from './LoggingScrollViewContext';

/** The page of one block. */
export function BlockPage({ blockId }: { blockId: number }) {
  const scrollView = useRef<React.ComponentRef<typeof ScrollView>>(null);
  return (
    <LoggingScrollViewContext value={{ scrollToCell: () => {} }}>
      <ScrollView ref={scrollView} keyboardShouldPersistTaps="handled" style={styles.page}>
        <Block blockId={blockId} />
      </ScrollView>
    </LoggingScrollViewContext>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: COLORS.WHITE } });
