// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { readPickedFile } from './picked_file';

const MOST = 10 * 1024 * 1024;

it.each([
  ['pass.JPG', 3, 'data:image/jpg;base64,'],
  ['bill.PDF', 3, 'data:application/pdf;base64,'],
  ['scan.gif', 3, 'COMPONENTS.FILE_PICKER.FILE_EXTENSION_ERROR'],
  ['png', 3, 'COMPONENTS.FILE_PICKER.FILE_EXTENSION_ERROR'],
  ['large.png', MOST, 'data:image/png;base64,'],
  ['larger.png', MOST + 1, 'COMPONENTS.FILE_PICKER.FILE_SIZE_ERROR'],
])('%s of %i bytes', async (name, size, expected) => {
  const picked = await readPickedFile(new File([new Uint8Array(size)], name));
  expect(typeof picked === 'string' ? picked : picked.data.slice(0, expected.length)).toBe(expected);
});
