/** Browsers keep the field that has the focus in sight. */
export const KeyboardRoom = ({ children }: { children: React.ReactNode }) => children;
