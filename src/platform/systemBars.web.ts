/**
 * False in any browser, even one on an Android phone.
 */
export const drawsBehindSystemBars = false;
