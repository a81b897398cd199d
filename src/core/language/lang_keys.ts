/** The forms in which the services want a language's code. */
export type LangType = 'short' | 'long' | 'animations' | 'betBuilder';

export type LangCodes = Readonly<Record<LangType, string>>;

/**
 * `short` is named only where the locale doesn't begin with it, `animations` only where it isn't the long code, and
 * `betBuilder` only where it isn't the locale's own name.
 */
type OwnCodes = Partial<LangCodes> & Pick<LangCodes, 'long'>;

// The order counts: where two languages share a code, the upper one is found by it.
const ownCodes = {
  en_US: { long: 'eng' },
  uk_UA: { long: 'ukr' },
  ru_RU: { long: 'rus' },
  hy_AM: { long: 'arm' },
  ka_GE: { long: 'geo' },
  fr_FR: { long: 'fra', animations: 'fre' },
  es_ES: { long: 'spa' },
  pt_PT: { long: 'por' },
  pt_BR: { short: 'pt-br', long: 'pt-br' },
  ro_RO: { long: 'rum' },
  tr_TR: { long: 'tur' },
  ar_AE: { long: 'arb' },
  fa_IR: { long: 'fas' },
  bg_BG: { long: 'bgr' },
  ku_TR: { long: 'kur' },
  az_AZ: { long: 'aze', betBuilder: 'Cy-az-AZ' },
  pl_PL: { long: 'pol' },
  de_DE: { long: 'ger' },
  zh_CN: { long: 'zhh' },
  nl_NL: { long: 'dut' },
  sv_SE: { long: 'swe' },
  hi_IN: { long: 'hin' },
  it_IT: { long: 'ita' },
  el_GR: { long: 'ell', animations: 'gre' },
  am_ET: { long: 'amh' },
  km_KH: { long: 'khm' },
  kn_IN: { long: 'kan' },
  mr_IN: { short: 'mn', long: 'mng', betBuilder: 'mn-IN' },
  pa_IN: { long: 'pan' },
  ko_KR: { long: 'kor' },
  he_IL: { long: 'heb' },
  th_TH: { long: 'tha' },
  ms_BN: { long: 'msa' },
  ms_MY: { long: 'msa' },
  vi_VN: { long: 'vnm' },
  id_ID: { long: 'ind' },
  zh_CHS: { long: 'zhh' },
  zh_CHT: { long: 'chi' },
  ur_PK: { long: 'urd' },
  bn_BD: { long: 'ben' },
  sk_SK: { long: 'slk' },
  kk_KZ: { long: 'kaz' },
  ky_KG: { long: 'kir' },
  ku_IQ: { short: 'KM', long: 'kmr' },
  ht_HT: { long: 'hat' },
  ja_JP: { short: 'jp', long: 'jpn' },
  et_EE: { long: 'est' },
  wo_SN: { long: 'wol' },
  nb_NO: { short: 'no', long: 'nor' },
} satisfies Record<string, OwnCodes>;

export type LocaleKeys = keyof typeof ownCodes;

export const langKeys = Object.fromEntries(
  Object.entries<OwnCodes>(ownCodes).map(([locale, codes]) => [
    locale,
    { short: locale.split('_')[0], animations: codes.long, betBuilder: locale.replace('_', '-'), ...codes },
  ]),
) as Record<LocaleKeys, LangCodes>;

/** Other spellings in use for two of the languages, looked up before the table above. */
export const alternativeKeys: Partial<Record<LocaleKeys, LangCodes>> = {
  el_GR: { short: 'gr', long: 'gre', animations: 'gre', betBuilder: 'el-GR' },
  zh_CN: { short: 'cn', long: 'chi', animations: 'chi', betBuilder: 'zh-CN' },
};
