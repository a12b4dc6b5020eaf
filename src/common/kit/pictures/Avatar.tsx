import { Image, type ImageProps, StyleSheet, View } from 'react-native';
import { Person } from '@/common/kit/art/Person';
import { RemoteImage } from './RemoteImage';

type AvatarProps = {
  url?: string | null;
  diameter?: number;
  /** Draws a ring around the picture. */
  borderColor?: string;
  /** A picture of the app itself, shown in place of `url`. */
  source?: ImageProps['source'];
  /** The person's name, where no text beside it says so. */
  alt?: string;
};

export const calcBorderWidth = (diameter: number) => (diameter > 50 ? 3 : 1);

export const calcDiameter = (diameter: number, borderWidth: number) => diameter - borderWidth;

/** A round picture of a person or a team. */
export function Avatar({ url, diameter = 40, borderColor, source, alt = '' }: AvatarProps) {
  const borderWidth = borderColor ? calcBorderWidth(diameter) : 0;
  const side = calcDiameter(diameter, borderWidth);
  const circle = { width: side, height: side, borderRadius: diameter / 2, borderWidth, borderColor };
  return (
    <View style={[styles.box, circle]}>
      {source ? (
        <Image source={source} alt={alt} testID="avatar" style={styles.picture} />
      ) : (
        // A picture of its own for each address: a list that reuses its rows must not show the last face.
        <RemoteImage
          key={url}
          url={url}
          standIn={<Person />}
          alt={alt}
          testID="avatar"
          style={styles.picture}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', zIndex: 6 },
  picture: { width: '100%', height: '100%' },
});
