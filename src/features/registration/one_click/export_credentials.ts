import { CMSConfig } from '@/core/config/cms_config';
import { tr } from '@/core/language/tr';

export interface Credentials {
  username: string;
  password: string;
}

const TEXTS = 'ONE_CLICK_REGISTRATION_SUCCESS';

/** Each value on a line of its own: beside an Arabic word, "82jw" becomes "jw", with its digits elsewhere. */
const linesOf = ({ username, password }: Credentials): string[] => [
  `${tr(`${TEXTS}.USERNAME`)}:`,
  username,
  `${tr(`${TEXTS}.PASSWORD`)}:`,
  password,
];

export const credentialsText = (credentials: Credentials): string =>
  [CMSConfig.siteName, '======', ...linesOf(credentials), ''].join('\n');

const plain = (text: string) => text.replace(/\W/g, '') || 'credentials';

const credentialsFileName = ({ username }: Credentials): string =>
  `${plain(CMSConfig.siteName)}_credentials_${plain(username)}`;

export const credentialsFile = (credentials: Credentials): File =>
  new File([credentialsText(credentials)], `${credentialsFileName(credentials)}.txt`, { type: 'text/plain' });

const [SCALE, WIDTH, HEIGHT, EDGE] = [2, 360, 202, 28];

/** Username and password as a picture, for those who keep such things among their photos. */
export async function credentialsPicture(credentials: Credentials): Promise<File> {
  const canvas = document.createElement('canvas');
  canvas.width = WIDTH * SCALE;
  canvas.height = HEIGHT * SCALE;
  const context = canvas.getContext('2d');
  if (!context) throw new Error('This browser draws no pictures.');
  const { backgroundColor, color, fontFamily, direction } = getComputedStyle(document.documentElement);
  context.scale(SCALE, SCALE);
  context.fillStyle = backgroundColor;
  context.fillRect(0, 0, WIDTH, HEIGHT);
  context.fillStyle = color;
  context.font = `700 20px ${fontFamily}`;
  // A long name is drawn narrower: cut off, it would open no account.
  const write = (text: string, y: number) => context.fillText(text, EDGE, y, WIDTH - 2 * EDGE);
  write(CMSConfig.siteName, 48);
  context.font = `14px ${fontFamily}`;
  context.textAlign = 'left';
  for (const [index, line] of linesOf(credentials).entries()) {
    context.direction = index % 2 || direction !== 'rtl' ? 'ltr' : 'rtl';
    write(line, 84 + index * 26);
  }
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/png'));
  if (!picture) throw new Error('The picture came out empty.');
  return new File([picture], `${credentialsFileName(credentials)}.png`, { type: 'image/png' });
}
