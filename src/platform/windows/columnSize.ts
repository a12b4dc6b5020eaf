import { Dimensions, type ScaledSize, useWindowDimensions } from 'react-native';

/** However wide the window is, the app stands in one column in its middle. */
export const WIDEST_COLUMN = 600;

const toColumn = ({ width, height }: ScaledSize) => ({ width: Math.min(width, WIDEST_COLUMN), height });

/** What the app has of the window. All widths come from here. */
export const useColumnSize = () => toColumn(useWindowDimensions());

export const readColumnSize = () => toColumn(Dimensions.get('window'));

/** How far the column is from the left edge of the window, from which the places of touches are counted. */
export const readColumnLeft = () => (Dimensions.get('window').width - readColumnSize().width) / 2;
