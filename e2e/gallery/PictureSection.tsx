/*
 * Draws each icon of the lookup table, then the messaging icon in two heights and the avatar with
 * and without a ring. The icons come from the keys of the table, so a new entry appears here by
 * itself.
 */
import { View } from 'react-native';
import { PADDING_INCREMENT } from '../../src/common/kit/look/layout';
import { COLORS } from '../../src/common/kit/look/theme';
import { Avatar } from '../../src/common/kit/pictures/Avatar';
import { MessagingIcon } from '../../src/common/kit/pictures/MessagingIcon';
import { SVGIconGenerator } from '../../src/common/kit/pictures/SVGIconGenerator';
import { SVG_ICON_LOOKUP, type SVGIconName } from '../../src/common/kit/pictures/svgIcons';
import { Section } from './Section';

/**
 * Object.keys is typed as string[], which the icon generator's prop would not accept without the
 * cast.
 */
const ICONS = Object.keys(SVG_ICON_LOOKUP) as SVGIconName[];

/**
 * Without `as const`, 'row' and 'wrap' would widen to string and no longer fit the style type.
 */
const row = { flexDirection: 'row', flexWrap: 'wrap', gap: PADDING_INCREMENT, alignItems: 'center' } as const;

/** The trophy is drawn for 88 points; the others fit the canvas as they are. */
const scaleOf = (iconName: SVGIconName) => (iconName === 'trophy' ? 32 / 88 : 1);

/**
 * The trophy shrinks by 32 / 88, about 0.36, in both directions, which keeps its proportions.
 */
export function PictureSection() {
  return (
    <Section title="Icons and pictures">
      <View style={row}>
        {ICONS.map((name) => (
          <SVGIconGenerator key={name} iconName={name} scaleX={scaleOf(name)} scaleY={scaleOf(name)} />
        ))}
        <MessagingIcon fillColor={COLORS.BLUE} height={14} />
        <MessagingIcon fillColor={COLORS.BLUE} height={24} />
      </View>
      <View style={row}>
        <Avatar alt="Nobody" />
        <Avatar alt="Nobody, with a ring" diameter={80} borderColor={COLORS.BLUE} />
      </View>
    </Section>
  );
}
