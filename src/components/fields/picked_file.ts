import { getRegion } from '@/core/config/get_region';
import { log } from '@/core/log';
import { shrinkPicture } from './shrink_picture';

/** A document that the player sends. */
export interface PickedFile {
  name: string;
  /** A data URL. */
  data: string;
}

export const FILE_EXTENSIONS = getRegion(['jpg', 'jpeg', 'png', 'pdf']);
const UNREADABLE = 'COMPONENTS.FILE_PICKER.UNREADABLE';
const MOST_BYTES = 10 * 1024 * 1024;

const extensionOf = (name: string) => (/\.([^.]+)$/.exec(name)?.[1] ?? '').toLowerCase();

const readData = (file: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });

/** Some phones call every photo "image.jpg", and the back-end refuses the second document of a name. */
function nameOf({ name, lastModified }: File): string {
  const [, extension] = /^image\.(\w+)$/i.exec(name) ?? [];
  if (!extension) return name;
  const time = new Date(lastModified).toISOString().replace(/\D/g, '').slice(0, 14);
  return `image_${time}.${extension}`;
}

/** Phones take photos of 12 MB, and in kinds that no back-end reads. A file that can't be drawn stays as it is. */
async function makeSmall(file: File): Promise<{ name: string; content: Blob | null }> {
  const name = nameOf(file);
  const extension = extensionOf(name);
  if (extension === 'pdf') return { name, content: file };
  try {
    const content = await shrinkPicture(file, FILE_EXTENSIONS.includes(extension));
    const isSame = !content || content === file;
    return { name: isSame ? name : `${name.replace(/\.[^.]+$/, '')}.jpg`, content };
  } catch (error) {
    log('readPickedFile', 'a picture could not be made smaller', error);
    return { name, content: file };
  }
}

/** The file as the back-end takes it, or the key of what is wrong with it. */
export async function readPickedFile(file: File): Promise<PickedFile | string> {
  const { name, content } = await makeSmall(file);
  const extension = extensionOf(name);
  if (!FILE_EXTENSIONS.includes(extension)) return 'COMPONENTS.FILE_PICKER.FILE_EXTENSION_ERROR';
  if (!content?.size) return UNREADABLE;
  if (content.size > MOST_BYTES) return 'COMPONENTS.FILE_PICKER.FILE_SIZE_ERROR';
  // The file may lie in the cloud, out of reach.
  const data = await readData(content).catch(() => null);
  if (data === null) return UNREADABLE;
  // Browsers guess the type, some of them wrongly.
  const type = extension === 'pdf' ? 'application/pdf' : `image/${extension}`;
  return { name, data: `data:${type};base64,${data.split(',')[1]}` };
}
