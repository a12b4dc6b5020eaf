/** The browser knows no `hitSlop`: this unseen part of the button takes the touches around it. */
export const TouchReach = ({ reach }: { reach: number }) => (
  <div style={{ position: 'absolute', inset: -reach }} />
);
