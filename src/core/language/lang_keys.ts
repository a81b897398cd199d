/** The forms in which the services want a language's code. */
export type LangType = 'short' | 'long' | 'animations' | 'betBuilder';

export type LangCodes = Readonly<Record<LangType, string>>;

// The order counts: where two languages share a code, the upper one is found by it.
export const langKeys = {
  en_US: { short: 'en', long: 'eng', animations: 'eng', betBuilder: 'en-US' },
  uk_UA: { short: 'uk', long: 'ukr', animations: 'ukr', betBuilder: 'uk-UA' },
  ru_RU: { short: 'ru', long: 'rus', animations: 'rus', betBuilder: 'ru-RU' },
  hy_AM: { short: 'hy', long: 'arm', animations: 'arm', betBuilder: 'hy-AM' },
  ka_GE: { short: 'ka', long: 'geo', animations: 'geo', betBuilder: 'ka-GE' },
  fr_FR: { short: 'fr', long: 'fra', animations: 'fre', betBuilder: 'fr-FR' },
  es_ES: { short: 'es', long: 'spa', animations: 'spa', betBuilder: 'es-ES' },
  pt_PT: { short: 'pt', long: 'por', animations: 'por', betBuilder: 'pt-PT' },
  pt_BR: { short: 'pt-br', long: 'pt-br', animations: 'pt-br', betBuilder: 'pt-BR' },
  ro_RO: { short: 'ro', long: 'rum', animations: 'rum', betBuilder: 'ro-RO' },
  tr_TR: { short: 'tr', long: 'tur', animations: 'tur', betBuilder: 'tr-TR' },
  ar_AE: { short: 'ar', long: 'arb', animations: 'arb', betBuilder: 'ar-AE' },
  fa_IR: { short: 'fa', long: 'fas', animations: 'fas', betBuilder: 'fa-IR' },
  bg_BG: { short: 'bg', long: 'bgr', animations: 'bgr', betBuilder: 'bg-BG' },
  ku_TR: { short: 'ku', long: 'kur', animations: 'kur', betBuilder: 'ku-TR' },
  az_AZ: { short: 'az', long: 'aze', animations: 'aze', betBuilder: 'Cy-az-AZ' },
  pl_PL: { short: 'pl', long: 'pol', animations: 'pol', betBuilder: 'pl-PL' },
  de_DE: { short: 'de', long: 'ger', animations: 'ger', betBuilder: 'de-DE' },
  zh_CN: { short: 'zh', long: 'zhh', animations: 'zhh', betBuilder: 'zh-CN' },
  nl_NL: { short: 'nl', long: 'dut', animations: 'dut', betBuilder: 'nl-NL' },
  sv_SE: { short: 'sv', long: 'swe', animations: 'swe', betBuilder: 'sv-SE' },
  hi_IN: { short: 'hi', long: 'hin', animations: 'hin', betBuilder: 'hi-IN' },
  it_IT: { short: 'it', long: 'ita', animations: 'ita', betBuilder: 'it-IT' },
  el_GR: { short: 'el', long: 'ell', animations: 'gre', betBuilder: 'el-GR' },
  am_ET: { short: 'am', long: 'amh', animations: 'amh', betBuilder: 'am-ET' },
  km_KH: { short: 'km', long: 'khm', animations: 'khm', betBuilder: 'km-KH' },
  kn_IN: { short: 'kn', long: 'kan', animations: 'kan', betBuilder: 'kn-IN' },
  mr_IN: { short: 'mn', long: 'mng', animations: 'mng', betBuilder: 'mn-IN' },
  pa_IN: { short: 'pa', long: 'pan', animations: 'pan', betBuilder: 'pa-IN' },
  ko_KR: { short: 'ko', long: 'kor', animations: 'kor', betBuilder: 'ko-KR' },
  he_IL: { short: 'he', long: 'heb', animations: 'heb', betBuilder: 'he-IL' },
  th_TH: { short: 'th', long: 'tha', animations: 'tha', betBuilder: 'th-TH' },
  ms_BN: { short: 'ms', long: 'msa', animations: 'msa', betBuilder: 'ms-BN' },
  ms_MY: { short: 'ms', long: 'msa', animations: 'msa', betBuilder: 'ms-MY' },
  vi_VN: { short: 'vi', long: 'vnm', animations: 'vnm', betBuilder: 'vi-VN' },
  id_ID: { short: 'id', long: 'ind', animations: 'ind', betBuilder: 'id-ID' },
  zh_CHS: { short: 'zh', long: 'zhh', animations: 'zhh', betBuilder: 'zh-CHS' },
  zh_CHT: { short: 'zh', long: 'chi', animations: 'chi', betBuilder: 'zh-CHT' },
  ur_PK: { short: 'ur', long: 'urd', animations: 'urd', betBuilder: 'ur-PK' },
  bn_BD: { short: 'bn', long: 'ben', animations: 'ben', betBuilder: 'bn-BD' },
  sk_SK: { short: 'sk', long: 'slk', animations: 'slk', betBuilder: 'sk-SK' },
  kk_KZ: { short: 'kk', long: 'kaz', animations: 'kaz', betBuilder: 'kk-KZ' },
  ky_KG: { short: 'ky', long: 'kir', animations: 'kir', betBuilder: 'ky-KG' },
  ku_IQ: { short: 'KM', long: 'kmr', animations: 'kmr', betBuilder: 'ku-IQ' },
  ht_HT: { short: 'ht', long: 'hat', animations: 'hat', betBuilder: 'ht-HT' },
  ja_JP: { short: 'jp', long: 'jpn', animations: 'jpn', betBuilder: 'ja-JP' },
  et_EE: { short: 'et', long: 'est', animations: 'est', betBuilder: 'et-EE' },
  wo_SN: { short: 'wo', long: 'wol', animations: 'wol', betBuilder: 'wo-SN' },
  nb_NO: { short: 'no', long: 'nor', animations: 'nor', betBuilder: 'nb-NO' },
} satisfies Record<string, LangCodes>;

export type LocaleKeys = keyof typeof langKeys;

/** Other spellings in use for two of the languages, looked up before the table above. */
export const alternativeKeys: Partial<Record<LocaleKeys, LangCodes>> = {
  el_GR: { short: 'gr', long: 'gre', animations: 'gre', betBuilder: 'el-GR' },
  zh_CN: { short: 'cn', long: 'chi', animations: 'chi', betBuilder: 'zh-CN' },
};
