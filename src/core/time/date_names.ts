/**
 * Holds handwritten names for a few languages in the shape that `formatDate` reads. It picks from
 * the lists by `getMonth()` and `getDay()`, so months must run from January and days from Sunday,
 * with no gaps. The tables are found by language code, and `ku` shares the very object of `ckb`.
 */
export interface DateNames {
  months: readonly string[];
  shortMonths: readonly string[];
  /** From Sunday on. */
  weekdays: readonly string[];
  shortWeekdays: readonly string[];
  /** Before and after noon. */
  dayPeriods: readonly string[];
  /**
   * Must be a single character, since the other nine digits are counted on from its code.
   */
  zeroDigit: string;
  /** What stands behind the day beside the name of a month, as in "3. Mai" and "5月3日". */
  dayEnd?: string;
}

/**
 * Splits at a comma with one space, so names of two words stay whole.
 */
const list = (names: string) => names.split(', ');

const ckbMonths = list(
  'کانونی دووەم, شوبات, ئازار, نیسان, مایس, حوزەیران, تەمموز, ئاب, ئەیلوول, تشرینی یەکەم, تشرینی دووەم, کانونی یەکەم',
);

/**
 * The full months serve as short ones too. Without a `dayEnd`, patterns stay as they are.
 */
const ckb: DateNames = {
  months: ckbMonths,
  shortMonths: ckbMonths,
  weekdays: list('یەکشەممە, دووشەممە, سێشەممە, چوارشەممە, پێنجشەممە, هەینی, شەممە'),
  shortWeekdays: list('یەکشەم, دووشەم, سێشەم, چوارشەم, پێنجشەم, هەینی, شەممە'),
  dayPeriods: list('پ.ن, د.ن'),
  zeroDigit: '٠',
};

/**
 * Short forms are listed, not cut: both months with `Tişrîna` would begin alike.
 */
const kmr: DateNames = {
  months: list(
    'Rêbendan, Reşemî, Adar, Nîsan, Gulan, Hezîran, Tîrmeh, Gelawêj, Îlon, Tişrîna Yekem, Tişrîna Duyem, Çiriya Pêşîn',
  ),
  shortMonths: list('Rêb, Reş, Ada, Nîs, Gul, Hez, Tîr, Gel, Îlo, T.Y, T.D, Çir'),
  weekdays: list('Yekşem, Duşem, Sêşem, Çarşem, Pêncşem, În, Şemî'),
  shortWeekdays: list('Yek, Du, Sê, Çar, Pênc, În, Şem'),
  dayPeriods: list('BN, PN'),
  zeroDigit: '0',
};

const ht: DateNames = {
  months: list('janvye, fevriye, mas, avril, me, jen, jiyè, dawou, septanm, oktòb, novanm, desanm'),
  shortMonths: list('jan., fev., mas, avr., me, jen, jiy., out, sep., okt., nov., des.'),
  weekdays: list('dimanch, lendi, madi, mèkredi, jedi, vandredi, samdi'),
  shortWeekdays: list('dim., len., mad., mèk., jed., van., sam.'),
  dayPeriods: list('a.m., p.m.'),
  zeroDigit: '0',
};

/**
 * `Gam.` and `Gàm.` are different months, told apart by the accent alone.
 */
const wo: DateNames = {
  months: list(
    'Samwiye, Daseeri, Gamaanu, Gàmmu-Jiigeen, Guyyaal, Boroomaat, Rakuumaat, Waxset, Tabaski, Tamxarit, Diggi-Gammu, Deeseembar',
  ),
  shortMonths: list('Sam., Das., Gam., Gàm., Guy., Bor., Rak., Wax., Tab., Tam., Dig., Dee.'),
  weekdays: list('Dibéer, Altine, Talaata, Àllarba, Alxamis, Àjjuma, Gaawu'),
  shortWeekdays: list('Dib., Alt., Tal., Àll., Alx., Àjj., Gaa.'),
  dayPeriods: list('Sub, Ngo'),
  zeroDigit: '0',
};

/** Names of months and days by the code of the language. */
export const extraDateNames: Readonly<Record<string, DateNames>> = { ckb, ku: ckb, kmr, ht, wo };
