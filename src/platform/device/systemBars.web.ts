/**
 * In a browser no height is taken off for system bars.
 */
export const drawsBehindSystemBars = false;
export const systemBarsHeight = 0;
