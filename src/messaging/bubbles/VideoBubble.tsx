import { useState } from 'react';
import { Pressable, type PressableProps, StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { BubbleStyles } from './bubbleStyles';

type VideoBubbleProps = Pick<PressableProps, 'style' | 'onLongPress'> & {
  /** Stands there until somebody starts the video. */
  picture?: string | null;
  /** The player. Players are heavy: there is one from the tap on. */
  children: React.ReactNode;
};

export function VideoBubble({ picture, children, ...props }: VideoBubbleProps) {
  const [isPlaying, setIsPlaying] = useState(false);
  return (
    <Pressable
      {...props}
      role={isPlaying ? undefined : 'button'}
      aria-label={isPlaying ? undefined : 'Play the video'}
      tabIndex={isPlaying ? -1 : 0}
      onPress={() => setIsPlaying(true)}
    >
      {isPlaying ? (
        children
      ) : (
        <View style={[BubbleStyles.picture, styles.still]}>
          {picture ? <RemoteImage url={picture} style={[BubbleStyles.picture, styles.picture]} /> : null}
          {/* A browser draws the picture over what has no place of its own. */}
          <View>
            <Icon name="play-circle" size={52} color={COLORS.ALWAYS_WHITE} />
          </View>
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  still: { ...Layout.columnJustifyCenter, backgroundColor: COLORS.ALWAYS_BLACK },
  picture: { position: 'absolute' },
});
