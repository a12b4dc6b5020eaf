/**
 * The fields in which somebody types: each keeps its text when it is called. A phone leaves the cursor in a field
 * while another button is pressed.
 */
export const typedTexts = new Set<() => void>();
