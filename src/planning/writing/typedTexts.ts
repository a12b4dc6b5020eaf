/**
 * A function for each text field of the editor, which stores what is typed there. It is called before plans are sent: on a
 * phone the cursor stays in a field while a button is pressed, so the field does not store its text by itself.
 */
export const typedTexts = new Set<() => void>();
