import { CMSConfig } from '../config/cms_config';
import { cmsSettings } from '../config/feature_settings';
import { list, listOf, map, memberOf, recordOf, type SettingValues, setting } from '../config/settings';
import { RequestSystem } from '../http/request_system';
import { ChangeNotifier } from '../notifier';

const LicenceTypeEnum = { image: 'image', text: 'text', curacao: 'curacao' } as const;

const LICENCE_ITEM = {
  type: setting('type', memberOf(LicenceTypeEnum), null),
  config: map('config', String),
  shouldShowOnAuthPopup: setting('config.showOnAuthPopup', (value) => /^true$/i.test(String(value)), false),
};
export type LicenceItemModel = SettingValues<typeof LICENCE_ITEM>;

const LicenceSettings = cmsSettings({ licences: list('app.licences', listOf(recordOf(LICENCE_ITEM))) });

type Licences = readonly (readonly LicenceItemModel[])[];

/**
 * Where the authority's seal scripts lie; "{id}" is the licence's number. The page's own host, unless the build says
 * otherwise.
 */
const SEALS: string = import.meta.env.VITE_LICENCE_SEALS || '/seals/{id}';

/**
 * Reads a script of the authority, which names the picture of a seal, and the page that
 * confirms it. The script is never run.
 */
export function readSeal(script: string, id: string, provider: string, host: string) {
  const name = provider.replace(/[^\w]/g, '\\$&');
  const find = (pattern: string, flags = '') => new RegExp(pattern, flags).exec(script)?.[1];
  const page = find(`(https:\\/\\/verification\\.${name}[a-z]+\\.org\\/validate\\?domain=)`, 'i');
  const seal = find('(&seal_id=[a-f0-9]+)');
  const stamp = find('(&stamp=[a-f0-9]+)');
  const picture = find(`(\\.snippet\\.${name}[a-z]+\\.org/sealassets/[a-f0-9]+-)`, 'i');
  const end = find('(-[a-zA-Z0-9%\\-_.]+\\?status=valid)');
  if (!page || !seal || !stamp || !picture || !end) return null;
  return { pdf: page + host + seal + stamp, asset: `https://${id}${picture}${host}${end}` };
}

/** Finds the seal of a licence. Null where there is none, undefined where nobody answers. */
async function resolve(item: LicenceItemModel): Promise<LicenceItemModel | null | undefined> {
  const { id, provider } = item.config;
  // The number and the provider become parts of an address.
  if (!id || !provider || !/^[\w-]+$/.test(id + provider)) return null;
  const address = `${SEALS.replace('{id}', id)}/${provider}-seal.js`;
  const { data, error } = await RequestSystem.get(address, { responseType: 'text', decoder: String });
  if (error) return undefined;
  const seal = readSeal(data, id, provider, CMSConfig.partnerHost);
  return seal && { ...item, config: { ...item.config, ...seal } };
}

const isShown = (item: LicenceItemModel | null | undefined): item is LicenceItemModel =>
  item != null && Object.keys(item.config).length > 0;

const withoutEmpty = (rows: Licences): Licences => rows.filter((row) => row.length > 0);

/** The partner's licences and other marks, in rows. Seals follow once their authority has named them. */
class CMSLicencesProvider extends ChangeNotifier {
  licences: Licences = [];
  private settings: Licences | undefined;

  /** Loads the licences. Does nothing when the settings are the same, and no seal is missing. */
  async load(): Promise<void> {
    const settings = LicenceSettings.licences;
    if (settings === this.settings) return;
    this.settings = settings;
    const rows = settings.map((row) => row.filter(isShown));
    this.show(rows.map((row) => row.filter(({ type }) => type !== 'curacao')));
    if (!rows.flat().some(({ type }) => type === 'curacao')) return;
    const resolved = await Promise.all(
      rows.map((row) => Promise.all(row.map((item) => (item.type === 'curacao' ? resolve(item) : item)))),
    );
    if (settings !== this.settings) return;
    this.show(resolved.map((row) => row.filter(isShown)));
    if (resolved.flat().includes(undefined)) this.settings = undefined;
  }

  get authPopupLicences(): Licences {
    return withoutEmpty(
      this.licences.map((row) => row.filter(({ shouldShowOnAuthPopup }) => shouldShowOnAuthPopup)),
    );
  }

  private show(rows: Licences): void {
    this.licences = withoutEmpty(rows);
    this.notifyListeners();
  }
}

export const cmsLicences = new CMSLicencesProvider();
