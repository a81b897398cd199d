import { getRegion } from '@/core/config/get_region';

/** A document that the player sends. */
export interface PickedFile {
  name: string;
  /** A data URL. */
  data: string;
}

export const FILE_EXTENSIONS = getRegion(['jpg', 'jpeg', 'png', 'pdf']);
const MOST_BYTES = 10 * 1024 * 1024;

const extensionOf = (name: string) => (/\.([^.]+)$/.exec(name)?.[1] ?? '').toLowerCase();

const readData = (file: File) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });

/** The file as the back-end takes it, or the key of what is wrong with it. */
export async function readPickedFile(file: File): Promise<PickedFile | string> {
  const extension = extensionOf(file.name);
  if (!FILE_EXTENSIONS.includes(extension)) return 'COMPONENTS.FILE_PICKER.FILE_EXTENSION_ERROR';
  if (file.size > MOST_BYTES) return 'COMPONENTS.FILE_PICKER.FILE_SIZE_ERROR';
  const [, content] = (await readData(file)).split(',');
  // Browsers guess the type, some of them wrongly.
  const type = extension === 'pdf' ? 'application/pdf' : `image/${extension}`;
  return { name: file.name, data: `data:${type};base64,${content}` };
}
