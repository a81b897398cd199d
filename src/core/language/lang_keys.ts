/** The forms in which the services want a language's code. */
export type LangType = 'short' | 'long' | 'animations' | 'betBuilder';

export type LangCodes = Readonly<Record<LangType, string>>;

/** `animations` is named only where it isn't the long code, `betBuilder` only where it isn't the locale's own name. */
type OwnCodes = Partial<LangCodes> & Pick<LangCodes, 'short' | 'long'>;

// The order counts: where two languages share a code, the upper one is found by it.
const ownCodes = {
  en_US: { short: 'en', long: 'eng' },
  uk_UA: { short: 'uk', long: 'ukr' },
  ru_RU: { short: 'ru', long: 'rus' },
  hy_AM: { short: 'hy', long: 'arm' },
  ka_GE: { short: 'ka', long: 'geo' },
  fr_FR: { short: 'fr', long: 'fra', animations: 'fre' },
  es_ES: { short: 'es', long: 'spa' },
  pt_PT: { short: 'pt', long: 'por' },
  pt_BR: { short: 'pt-br', long: 'pt-br' },
  ro_RO: { short: 'ro', long: 'rum' },
  tr_TR: { short: 'tr', long: 'tur' },
  ar_AE: { short: 'ar', long: 'arb' },
  fa_IR: { short: 'fa', long: 'fas' },
  bg_BG: { short: 'bg', long: 'bgr' },
  ku_TR: { short: 'ku', long: 'kur' },
  az_AZ: { short: 'az', long: 'aze', betBuilder: 'Cy-az-AZ' },
  pl_PL: { short: 'pl', long: 'pol' },
  de_DE: { short: 'de', long: 'ger' },
  zh_CN: { short: 'zh', long: 'zhh' },
  nl_NL: { short: 'nl', long: 'dut' },
  sv_SE: { short: 'sv', long: 'swe' },
  hi_IN: { short: 'hi', long: 'hin' },
  it_IT: { short: 'it', long: 'ita' },
  el_GR: { short: 'el', long: 'ell', animations: 'gre' },
  am_ET: { short: 'am', long: 'amh' },
  km_KH: { short: 'km', long: 'khm' },
  kn_IN: { short: 'kn', long: 'kan' },
  mr_IN: { short: 'mn', long: 'mng', betBuilder: 'mn-IN' },
  pa_IN: { short: 'pa', long: 'pan' },
  ko_KR: { short: 'ko', long: 'kor' },
  he_IL: { short: 'he', long: 'heb' },
  th_TH: { short: 'th', long: 'tha' },
  ms_BN: { short: 'ms', long: 'msa' },
  ms_MY: { short: 'ms', long: 'msa' },
  vi_VN: { short: 'vi', long: 'vnm' },
  id_ID: { short: 'id', long: 'ind' },
  zh_CHS: { short: 'zh', long: 'zhh' },
  zh_CHT: { short: 'zh', long: 'chi' },
  ur_PK: { short: 'ur', long: 'urd' },
  bn_BD: { short: 'bn', long: 'ben' },
  sk_SK: { short: 'sk', long: 'slk' },
  kk_KZ: { short: 'kk', long: 'kaz' },
  ky_KG: { short: 'ky', long: 'kir' },
  ku_IQ: { short: 'KM', long: 'kmr' },
  ht_HT: { short: 'ht', long: 'hat' },
  ja_JP: { short: 'jp', long: 'jpn' },
  et_EE: { short: 'et', long: 'est' },
  wo_SN: { short: 'wo', long: 'wol' },
  nb_NO: { short: 'no', long: 'nor' },
} satisfies Record<string, OwnCodes>;

export type LocaleKeys = keyof typeof ownCodes;

export const langKeys = Object.fromEntries(
  Object.entries<OwnCodes>(ownCodes).map(([locale, codes]) => [
    locale,
    { animations: codes.long, betBuilder: locale.replace('_', '-'), ...codes },
  ]),
) as Record<LocaleKeys, LangCodes>;

/** Other spellings in use for two of the languages, looked up before the table above. */
export const alternativeKeys: Partial<Record<LocaleKeys, LangCodes>> = {
  el_GR: { short: 'gr', long: 'gre', animations: 'gre', betBuilder: 'el-GR' },
  zh_CN: { short: 'cn', long: 'chi', animations: 'chi', betBuilder: 'zh-CN' },
};
