type Size = { width: number; height: number };

/** Turns a drawing into a picture, which a canvas can paint. This works because drawings use no fonts and no other files. */
async function readDrawing(drawing: SVGSVGElement, scale: number) {
  const { width, height } = drawing.getBoundingClientRect();
  const copy = drawing.cloneNode(true) as SVGSVGElement;
  copy.setAttribute('width', String(width * scale));
  copy.setAttribute('height', String(height * scale));
  const picture = new Image();
  picture.src = `data:image/svg+xml,${encodeURIComponent(new XMLSerializer().serializeToString(copy))}`;
  await picture.decode();
  return picture;
}

function outline(context: CanvasRenderingContext2D, { left, top, width, height }: DOMRect, radius: number) {
  context.beginPath();
  context.roundRect(left, top, width, height, Math.min(radius, width / 2, height / 2));
}

function paintBox(context: CanvasRenderingContext2D, element: HTMLElement) {
  const { backgroundColor, borderTopWidth, borderTopColor, borderTopLeftRadius } = getComputedStyle(element);
  const frame = element.getBoundingClientRect();
  const radius = Number.parseFloat(borderTopLeftRadius);
  context.fillStyle = backgroundColor;
  outline(context, frame, radius);
  context.fill();
  const border = Number.parseFloat(borderTopWidth);
  if (border === 0) return;
  const inner = new DOMRect(
    frame.x + border / 2,
    frame.y + border / 2,
    frame.width - border,
    frame.height - border,
  );
  context.strokeStyle = borderTopColor;
  context.lineWidth = border;
  outline(context, inner, radius - border / 2);
  context.stroke();
}

/** Fills its frame and keeps its proportions. */
function paintPicture(context: CanvasRenderingContext2D, picture: HTMLImageElement) {
  const { naturalWidth, naturalHeight } = picture;
  // With a picture from another server the browser would not let the app read the canvas, and nothing could be shared.
  if (naturalWidth === 0 || new URL(picture.src).origin !== location.origin) return;
  const frame = picture.getBoundingClientRect();
  const scale = Math.max(frame.width / naturalWidth, frame.height / naturalHeight);
  const [width, height] = [frame.width / scale, frame.height / scale];
  context.save();
  outline(context, frame, Number.parseFloat(getComputedStyle(picture).borderTopLeftRadius));
  context.clip();
  context.drawImage(
    picture,
    (naturalWidth - width) / 2,
    (naturalHeight - height) / 2,
    width,
    height,
    frame.left,
    frame.top,
    frame.width,
    frame.height,
  );
  context.restore();
}

/** The letters as people read them: an emoji can be several characters. Browsers from before 2024 may break it up. */
const lettersOf = (text: string) =>
  'Segmenter' in Intl ? Array.from(new Intl.Segmenter().segment(text), ({ segment }) => segment) : [...text];

/** The lines into which the browser has broken a text, with their places. */
function linesOf(text: Text) {
  const range = document.createRange();
  const lines: { words: string; left: number; top: number }[] = [];
  let end = 0;
  for (const letter of lettersOf(text.data)) {
    range.setStart(text, end);
    end += letter.length;
    range.setEnd(text, end);
    const place = range.getClientRects()[0];
    if (!place) continue;
    const line = lines.at(-1);
    if (line && Math.abs(line.top - place.top) < place.height / 2) {
      line.words += letter;
      // Arabic and Hebrew begin on the right.
      line.left = Math.min(line.left, place.left);
    } else lines.push({ words: letter, left: place.left, top: place.top });
  }
  return lines;
}

function paintText(context: CanvasRenderingContext2D, text: Text) {
  if (!text.parentElement) return;
  const { fontStyle, fontWeight, fontSize, fontFamily, color, direction } = getComputedStyle(
    text.parentElement,
  );
  context.direction = direction === 'rtl' ? 'rtl' : 'ltr';
  context.textAlign = 'left';
  context.font = `${fontStyle} ${fontWeight} ${fontSize} ${fontFamily}`;
  context.fillStyle = color;
  for (const { words, left, top } of linesOf(text)) {
    context.fillText(words, left, top + context.measureText(words).fontBoundingBoxAscent);
  }
}

/**
 * Paints what a view shows: boxes, texts, drawings and pictures, as the browser has laid them out. Everything is on the
 * page already, so this works without a connection. Boxes that are turned or cut off are not known here.
 */
export async function paintView(view: HTMLElement, { width, height }: Size) {
  const scale = width / view.getBoundingClientRect().width;
  const drawings = new Map(
    await Promise.all(
      [...view.querySelectorAll('svg')].map(
        async (drawing) => [drawing as Element, await readDrawing(drawing, scale)] as const,
      ),
    ),
  );

  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  const context = canvas.getContext('2d');
  if (!context) throw new Error('The browser has no canvas');
  const { left, top } = view.getBoundingClientRect();
  context.scale(scale, scale);
  context.translate(-left, -top);

  function paint(node: Node) {
    if (!context) return;
    if (node instanceof Text) return paintText(context, node);
    if (node instanceof HTMLImageElement) return paintPicture(context, node);
    if (!(node instanceof Element)) return;
    const drawing = drawings.get(node);
    if (drawing) {
      const place = node.getBoundingClientRect();
      return context.drawImage(drawing, place.left, place.top, place.width, place.height);
    }
    paintBox(context, node as HTMLElement);
    for (const child of node.childNodes) paint(child);
  }
  paint(view);
  return canvas;
}
