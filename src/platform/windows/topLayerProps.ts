export type TopLayerProps = {
  /** What a screen reader says when it opens. */
  label: string;
  /** The phone's back button, or Escape. */
  onClose: () => void;
  children: React.ReactNode;
};
