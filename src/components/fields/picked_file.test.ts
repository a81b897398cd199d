// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { readPickedFile } from './picked_file';
import { shrinkPicture } from './shrink_picture';

// Hands each file back untouched, as jsdom decodes no pictures. The same file coming back also
// means that the name is kept.
vi.mock('./shrink_picture', () => ({ shrinkPicture: vi.fn(async (file) => file) }));

const MOST = 10 * 1024 * 1024;

// Covers the extension in capitals, the type made from it, a name without a dot, an empty file,
// and the limit itself, which still passes while one byte more doesn't.
it.each([
  ['pass.JPG', 3, 'data:image/jpg;base64,'],
  ['bill.PDF', 3, 'data:application/pdf;base64,'],
  ['scan.gif', 3, 'COMPONENTS.FILE_PICKER.FILE_EXTENSION_ERROR'],
  ['empty.pdf', 0, 'COMPONENTS.FILE_PICKER.UNREADABLE'],
  ['png', 3, 'COMPONENTS.FILE_PICKER.FILE_EXTENSION_ERROR'],
  ['large.png', MOST, 'data:image/png;base64,'],
  ['larger.png', MOST + 1, 'COMPONENTS.FILE_PICKER.FILE_SIZE_ERROR'],
])('%s of %i bytes', async (name, size, expected) => {
  const picked = await readPickedFile(new File([new Uint8Array(size)], name));
  expect(typeof picked === 'string' ? picked : picked.data.slice(0, expected.length)).toBe(expected);
});

it('says at once what can’t be opened: a damaged photo, or a file out of reach', async () => {
  // Holds for one call only, which the photo uses up. The PDF below never gets to shrinkPicture.
  vi.mocked(shrinkPicture).mockResolvedValueOnce(null);
  expect(await readPickedFile(new File(['x'], 'damaged.jpg'))).toBe('COMPONENTS.FILE_PICKER.UNREADABLE');
  const read = vi.spyOn(FileReader.prototype, 'readAsDataURL').mockImplementation(function (
    this: FileReader,
  ) {
    // Can fail at once, because the handlers are set before the reading starts.
    this.onerror?.(new ProgressEvent('error') as ProgressEvent<FileReader>);
  });
  expect(await readPickedFile(new File(['x'], 'cloud.pdf'))).toBe('COMPONENTS.FILE_PICKER.UNREADABLE');
  // The next test needs the real reader again.
  read.mockRestore();
});

it('sends a photo as a small JPEG, under a name of its own', async () => {
  vi.mocked(shrinkPicture).mockResolvedValue(new Blob(['small']));
  // Months count from 0, so this is 2 January 2027, 03:04:05 UTC, which becomes 20270102030405 in
  // the name.
  const lastModified = Date.UTC(2027, 0, 2, 3, 4, 5);
  const names = ['IMG_1.heic', 'image.jpg'].map(async (name) => {
    // One byte over the limit, yet accepted: the size is checked after shrinking, on the five
    // bytes of "small".
    const picked = await readPickedFile(new File([new Uint8Array(MOST + 1)], name, { lastModified }));
    return typeof picked === 'object' && [picked.name, picked.data];
  });
  const data = `data:image/jpg;base64,${btoa('small')}`;
  expect(await Promise.all(names)).toEqual([
    ['IMG_1.jpg', data],
    ['image_20270102030405.jpg', data],
  ]);
});
