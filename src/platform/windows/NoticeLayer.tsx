/** Around a message that shows whatever is open, and is in nobody's way. Other platforms draw modal screens below it. */
export const NoticeLayer = ({ children }: { children: React.ReactNode }) => children;
