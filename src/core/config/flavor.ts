/** `import.meta.env` is missing where Node runs the rules by themselves, as measurements do. */
const env: Partial<ImportMetaEnv> = import.meta.env ?? {};

/** What makes a build the app of one partner. */
export interface Flavor {
  siteId: number;
  /** Where the edition's configuration file lies. Ends in "/". */
  configHost: string;
  configPath: string;
  /** The key and the words prove to the back-end which edition speaks. They ship to everybody and are no secrets. */
  hashKey: string;
  hashWords: readonly [string, string];
  /** The content service's number for the kind of client. */
  platform: number;
  /** Currencies that this edition must not offer, whatever the back-end lists. */
  hiddenCurrencies: readonly string[];
}

type Settings = Partial<ImportMetaEnv>;

const asFolder = (address: string): string => (address.endsWith('/') ? address : `${address}/`);

/**
 * The editions, and what their clients differ in. A rule of one edition alone is written where it is needed:
 * `getRegion(common, { orvane: own })`.
 */
const editionsOf = (settings: Settings) => {
  const common = {
    // The configuration file lies on the page's own host, unless the build says otherwise.
    configHost: asFolder(settings.VITE_CONFIG_HOST || '/'),
    hashKey: settings.VITE_HASH_KEY || '5d1c0e3a-7b42-4f6e-9a18-c2e07f93b6d4',
    hashWords: [settings.VITE_HASH_WORD_1 || 'SANDBOX', settings.VITE_HASH_WORD_2 || 'KEY'] as const,
    platform: 1,
    hiddenCurrencies: [],
  };
  return {
    pelmar: { ...common, siteId: 4, configPath: 'v2/mp/prod/4/config.txt' },
    orvane: { ...common, siteId: 7, configPath: 'v2/mp/prod/7/config.txt' },
  } satisfies Record<string, Flavor>;
};

const editions = editionsOf(env);

export type FlavorName = keyof typeof editions;

const isFlavorName = (name: unknown): name is FlavorName => typeof name === 'string' && name in editions;

export const currentFlavorName: FlavorName = isFlavorName(env.VITE_EDITION) ? env.VITE_EDITION : 'pelmar';

/** The edition that this build was made for. */
export const currentFlavor = (): Flavor => editions[currentFlavorName];

/**
 * The edition that a build is for. Throws for a name that nobody knows: `currentFlavor` would take it for the first
 * edition, and make another partner's client.
 */
export function findFlavor(settings: Settings): Flavor {
  const name = settings.VITE_EDITION || 'pelmar';
  if (isFlavorName(name)) return editionsOf(settings)[name];
  throw new Error(`There is no edition "${name}". These are known: ${Object.keys(editions).join(', ')}`);
}
