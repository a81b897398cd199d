import { asMap, asText, type JsonMap } from '../json';
import { type ChangeNotifier, ValueNotifier } from '../notifier';
import { Config } from './config';

const UNKNOWN: JsonMap = {};
const logos = new ValueNotifier(UNKNOWN);

/** The address of a picture; empty where the partner has none. */
const urlOf = (type: string): string => {
  const src = asText(asMap(asMap(logos.value.data)[type]).src);
  return src && Config.cmsMediaUrl + src;
};

/** The partner's own pictures. */
export const CMSLogosConfig = {
  setCMSLogosConfig(document: JsonMap): void {
    logos.value = document;
  },
  /** Tells when the pictures have come. */
  changes: logos as ChangeNotifier,

  /** False until the content service has named them, or can't be reached. */
  get isKnown(): boolean {
    return logos.value !== UNKNOWN;
  },
  get logo(): string {
    return urlOf('logo');
  },
  /** On the maintenance screen. */
  get loader(): string {
    return urlOf('loader');
  },
  /** In the start animation. */
  get launcherScreen(): string {
    return urlOf('launcher_screen');
  },
};
