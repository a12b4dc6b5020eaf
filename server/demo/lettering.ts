/** Capitals as lines on a height of ten, with their widths: a machine may have no fonts. More are added as they are used. */
const LETTERS: { [letter: string]: [width: number, lines: string] } = {
  A: [6.4, 'M0 10 3.2 0 6.4 10M1.2 6.6H5.2'],
  B: [5.8, 'M0 10V0H2.8A2.4 2.4 0 0 1 2.8 4.8H0H3.2A2.6 2.6 0 0 1 3.2 10Z'],
  D: [6.4, 'M0 0V10H2A4.4 5 0 0 0 2 0Z'],
  E: [4.8, 'M4.8 0H0V10H4.8M0 5H4'],
  F: [4.8, 'M4.8 0H0V10M0 5H4'],
  H: [6, 'M0 0V10M6 0V10M0 5H6'],
  I: [0, 'M0 0V10'],
  L: [4.6, 'M0 0V10H4.6'],
  M: [7.6, 'M0 10V0L3.8 6 7.6 0V10'],
  N: [6.2, 'M0 10V0L6.2 10V0'],
  O: [8, 'M4 0A4 5 0 0 1 4 10 4 5 0 0 1 4 0Z'],
  R: [5.6, 'M0 10V0H2.8A2.6 2.6 0 0 1 2.8 5.2H0M3 5.2 5.6 10'],
  S: [
    5.4,
    'M5 1.7C4.4 .6 3.7 0 2.7 0 1.2 0 .2 1 .2 2.4 .2 5.6 5.4 4.2 5.4 7.4 5.4 9 4.2 10 2.7 10 1.4 10 .5 9.3 0 8',
  ],
  T: [6, 'M0 0H6M3 0V10'],
  U: [6, 'M0 0V7A3 3 0 0 0 6 7V0'],
  W: [9, 'M0 0 2.3 10 4.5 2 6.7 10 9 0'],
  Y: [6, 'M0 0 3 5 6 0M3 5V10'],
  ' ': [3, ''],
};

const GAP = 2.8;
const LINE = 15;

const widthOf = (text: string) => [...text].reduce((width, letter) => width + LETTERS[letter][0] + GAP, -GAP);

function breakLines(text: string, room: number) {
  const lines: string[] = [];
  for (const word of text.split(' ')) {
    const longer = `${lines.at(-1)} ${word}`;
    if (lines.length > 0 && widthOf(longer) <= room) lines[lines.length - 1] = longer;
    else lines.push(word);
  }
  return lines;
}

/** Paths for a text in capitals, centred on a width. Its last line stands on 0, the others above it. */
export function drawText(text: string, width: number) {
  const lines = breakLines(text.toUpperCase(), width);
  return lines
    .flatMap((line, index) => {
      let x = (width - widthOf(line)) / 2;
      const y = (index + 1 - lines.length) * LINE - 10;
      return [...line].map((letter) => {
        const [letterWidth, path] = LETTERS[letter];
        const drawn = `<path d="${path}" transform="translate(${x} ${y})"/>`;
        x += letterWidth + GAP;
        return drawn;
      });
    })
    .join('');
}
