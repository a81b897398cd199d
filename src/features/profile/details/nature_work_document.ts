/*
 * Builds the form that asks for a player's occupation and yearly income, as two required selects.
 * The options are derived from the two tables below and then read by the form engine into rows.
 */
import { addCurrencySymbol } from '@/core/session/session_currency';
import { type FormRows, readFormDocument } from '@/forms/engine/form_document';
import { spaceThousands } from '@/values/money';

/** The occupations as the back-end keeps them, by the end of the text's key. */
const WORK: Readonly<Record<string, string>> = {
  ADMINISTRATIVE: 'Administrative/Executive',
  AGRICULTURAL: 'Agricultural',
  ARMED_FORCES: 'Armed forces',
  ART_WORKER: 'Art worker',
  BANKING_INDUSTRY: 'Banking industry',
  BARBER: 'Barber',
  BUTCHER: 'Butcher',
  CLERICAL: 'Clerical',
  COACH: 'Coach',
  CONSTRUCTION: 'Construction',
  COOK: 'Cook',
  DOCTOR: 'Doctor',
  DENTIST: 'Dentist',
  ECONOMIST: 'Economist',
  TEACHER: 'Teacher',
  ENGINEER: 'Engineer',
  FINANCIAL_SERVICES: 'Financial Services',
  GAMBLING_INDUSTRY: 'Gambling industry',
  IT_TECHNOLOGY: 'IT technology',
  LEVAL_SERVICES: 'Legal Services',
  MINING: 'Mining',
  POLICE: 'Police',
  NURSES: 'Nurse',
  POLITICAN: 'Politician',
  PROFESSIONAL_ADMINISTRATIVE: 'Professional/Senior administrative',
  PUBLIC_SERVICES: 'Public Services',
  RETIRED: 'Retired',
  SELF_EMPLOYED: 'Self-employed',
  SELF_EMPLOYED_PROFESSIONAL: 'Self-employed professional',
  SHIPPING_SERVICES: 'Shipping Services',
  SKILLED_MANUAL: 'Skilled Manual',
  STUDENT: 'Student',
  TRANSPORT_SERVICES: 'Transport Services',
  UNEMPLOYED: 'Unemployed',
  UNSKILLED_MANUAL: 'Unskilled manual',
  VETERENARIAN: 'Veterinarian',
};

/** Where one range of a year's income ends, the next begins. */
const SALARIES = [0, 20_000, 40_000, 60_000, 80_000, 100_000, 150_000, 500_000];

/**
 * Expects the list without its first border, so that `index` points at the lower end in the full
 * list. The first call gets 20000 and index 0, which gives the value `0-20000`; the second gives
 * `20000-40000`. The eight borders make seven ranges, the last being `150000-500000`. The value
 * keeps bare digits, and only the label has spaced thousands and the currency.
 */
const toOption = (max: number, index: number) => {
  const min = SALARIES[index] ?? 0;
  return { value: `${min}-${max}`, label: `${spaceThousands(String(min))} - ${addCurrencySymbol(max)}` };
};

/**
 * `texts` is the middle of the keys: `SALARY_LEVEL` gives `SETTINGS.SALARY_LEVEL.TITLE` for the
 * label and `SETTINGS.SALARY_LEVEL.PICKER.HINT` for the message of the required rule.
 */
const select = (name: string, texts: string, options: object[]) => ({
  name,
  type: 'select',
  label: `SETTINGS.${texts}.TITLE`,
  rules: { required: { value: 1, message: `SETTINGS.${texts}.PICKER.HINT` } },
  options,
});

/**
 * A function and not a constant, because the income labels contain the session's currency, which
 * has to be read when the form is built.
 */
export const natureWorkDocument = (): FormRows[] =>
  readFormDocument([
    [
      [
        select(
          'occupation',
          'NATURE_WORK',
          Object.entries(WORK).map(([key, value]) => ({
            value,
            label: `REGISTRATION.OCCUPATION_MODEL.${key}`,
          })),
        ),
      ],
      [select('salary_level', 'SALARY_LEVEL', SALARIES.slice(1).map(toOption))],
    ],
  ]);
