import type { ContentImage } from 'pdfmake/interfaces';

/** Letters that no font of the statement has: of Chinese, Hindi, Thai and more, each of which would take megabytes. */
const WITHOUT_FONT =
  /[^\P{L}\p{Script=Latin}\p{Script=Greek}\p{Script=Cyrillic}\p{Script=Arabic}\p{Script=Hebrew}\p{Script=Armenian}\p{Script=Georgian}\p{Script=Common}]/u;

export const mustBeDrawn = (text: string): boolean => WITHOUT_FONT.test(text);

/** Dots to a point: sharp on paper. */
const DOTS = 4;

/** A picture of a line, since the device can write whatever its player reads. `room` is the most that it may take. */
export function drawText(text: string, fontSize: number, isBold: boolean, room: number): ContentImage {
  const canvas = document.createElement('canvas');
  const pen = canvas.getContext('2d');
  if (!pen) throw new Error('This device draws no text.');
  const font = `${isBold ? 700 : 400} ${fontSize * DOTS}px sans-serif`;
  pen.font = font;
  canvas.width = Math.ceil(pen.measureText(text).width);
  canvas.height = Math.ceil(fontSize * DOTS * 1.4);
  // A canvas of another size has forgotten its font.
  pen.font = font;
  pen.textBaseline = 'middle';
  pen.fillText(text, 0, canvas.height / 2);
  return { image: canvas.toDataURL(), width: Math.min(canvas.width / DOTS, room) };
}
