import { PADDING_INCREMENT, SCREEN_WIDTH } from '@/common/kit/look/layout';

export const containerMarginLeft = 2 * PADDING_INCREMENT;

/** On each side of a tile in a strip. */
export const templateMargin = PADDING_INCREMENT / 2;

/** Two and a half tiles fit across. */
export const templateWidth = Math.min(200, (SCREEN_WIDTH - containerMarginLeft) / 2.5 - 2 * templateMargin);
