/** How a picture lies in its window: so many times as large, and moved from the middle. */
export type Zoom = { scale: number; x: number; y: number };

/** Where fingers lie, from the middle of the window; how far apart, with two. */
export type Grip = { x: number; y: number; distance: number };

export const UNZOOMED: Zoom = { scale: 1, x: 0, y: 0 };

const LARGEST = 5;

/** Room beside the picture is of no use: its edges stay outside the window's, or on them. */
function within(offset: number, scale: number, length: number) {
  const room = ((scale - 1) * length) / 2;
  return Math.max(-room, Math.min(room, offset));
}

/** The fingers have moved: what lies between them goes along. */
export function follow(zoom: Zoom, from: Grip, to: Grip, size: { width: number; height: number }): Zoom {
  const wanted = from.distance && to.distance ? (zoom.scale * to.distance) / from.distance : zoom.scale;
  const scale = Math.max(1, Math.min(LARGEST, wanted));
  const growth = scale / zoom.scale;
  return {
    scale,
    x: within(to.x - growth * (from.x - zoom.x), scale, size.width),
    y: within(to.y - growth * (from.y - zoom.y), scale, size.height),
  };
}
