/** A window in the browser lies on the same page as the screen below it. */
export const WindowFrame = ({ children }: { children: React.ReactNode }) => children;
