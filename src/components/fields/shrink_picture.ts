/** In this size a page of small print can still be read. */
const LONGEST_EDGE = 2_400;
const SMALL_BYTES = 1_000_000;
const QUALITY = 0.85;

/**
 * Makes a picture a JPEG of moderate size. One that `isReadable` elsewhere and is small already stays as it is. Null for
 * a damaged picture, or a file that is none; throws where the device can't make a good one smaller.
 */
export async function shrinkPicture(file: File, isReadable: boolean): Promise<Blob | null> {
  const picture = new Image();
  const address = URL.createObjectURL(file);
  try {
    picture.src = address;
    try {
      await picture.decode();
    } catch (error) {
      // The measures of a picture that is only too large for the device are known.
      if (picture.naturalWidth) throw error;
      return null;
    }
    const { naturalWidth: width, naturalHeight: height } = picture;
    const scale = Math.min(1, LONGEST_EDGE / Math.max(width, height));
    if (isReadable && scale === 1 && file.size <= SMALL_BYTES) return file;
    const small = await draw(picture, Math.round(width * scale), Math.round(height * scale));
    // Drawings grow when they become a JPEG.
    return isReadable && small.size >= file.size ? file : small;
  } finally {
    URL.revokeObjectURL(address);
  }
}

function draw(picture: HTMLImageElement, width: number, height: number): Promise<Blob> {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  const context = canvas.getContext('2d');
  if (!context) throw new Error('Nothing can be drawn here.');
  // What is transparent would turn black.
  context.fillStyle = 'white';
  context.fillRect(0, 0, width, height);
  context.drawImage(picture, 0, 0, width, height);
  return new Promise((resolve, reject) => {
    canvas.toBlob(
      (blob) => (blob ? resolve(blob) : reject(new Error('The picture could not be written.'))),
      'image/jpeg',
      QUALITY,
    );
  });
}
