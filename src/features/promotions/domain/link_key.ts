import { md5 } from '@/core/session/md5';

/** Under which the content service keeps where a link inside a promotion leads. */
export const linkKey = (address: string): string => md5(address);
