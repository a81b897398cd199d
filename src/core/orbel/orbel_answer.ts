import { aFlag, asFlag, asMap, isMap, type JsonMap } from '../json';
import { tr } from '../language/tr';
import { wordsOf } from '../words';
import { DEFAULT_ERROR, errorCode, errorKeys, errorText } from './error_keys';

export interface CustomOrbelAnswer {
  /** "0" for a message without a rid, like the updates of subscriptions. */
  rid: string;
  data: JsonMap;
  error: boolean;
  errorText: string;
  /** "null" when the back-end has named no code. */
  errorCode: string;
  /**
   * Set on an error that the client made up: the request never left, or its answer never came. Such an error says
   * nothing of what the back-end thinks; after "noAnswer" the request may have been carried out.
   */
  madeUp?: 'notSent' | 'noAnswer';
}

export const emptyAnswer = (rid: string): CustomOrbelAnswer => ({
  rid,
  data: {},
  error: false,
  errorText: '',
  errorCode: '',
});

export const madeUpError = (rid: string, madeUp: 'notSent' | 'noAnswer'): CustomOrbelAnswer => ({
  ...emptyAnswer(rid),
  error: true,
  errorText: tr(textKey(null)),
  madeUp,
});

/** Walks `path` down the answer's data; undefined where it leaves the objects. */
export function getNestedData(answer: CustomOrbelAnswer, path: string[]): unknown {
  let value: unknown = answer.data;
  for (const key of path) value = isMap(value) ? value[key] : undefined;
  return value ?? undefined;
}

/** Whether an answer's "error" names one: some back-ends always send it, and write "none" as false, 0 or an empty list. */
export const isError = (value: unknown): boolean =>
  typeof value === 'object' ? Object.keys(value ?? {}).length > 0 : Boolean(value) && aFlag(value) !== false;

interface Finding {
  code?: string;
  key: string;
}

/** Some back-ends write the number 0 as a text. If that counted as an error, players would place a placed bet again. */
const ZERO: unknown[] = [0, '0'];
const SUCCESS_RESULTS: unknown[] = ['OK', 'Ok', 'ok', ...ZERO, true];

/** Codes come as -2001, "-2001" and "2001"; the table of texts knows the last. */
const codeText = (code: unknown): string | null =>
  typeof code === 'number' || typeof code === 'string' ? String(code).replaceAll('-', '') : null;

const textKey = (code: string | null): string => errorKeys()?.get(code) ?? DEFAULT_ERROR;

const byCode = (value: unknown): Finding => {
  const code = codeText(value);
  return { key: textKey(code), ...(code !== null && { code: errorCode(code) }) };
};

/** Each shape in which the back-end reports an error. Where several are present, the first here gives the text. */
const SHAPES: ((data: JsonMap) => Finding | null)[] = [
  ({ result }) => (isMap(result) && asFlag(result.HasError) ? byCode(result.ErrorId) : null),
  ({ HasError, StatusCode }) => (asFlag(HasError) ? byCode(StatusCode) : null),
  ({ status, message }) => {
    if (status !== 'error' && status !== 'Bad Request.') return null;
    if (typeof message !== 'string' || !message) return { key: textKey('default') };
    return errorKeys()?.has(message) ? byCode(message) : { key: wordsOf(message) };
  },
  ({ details }) => (isMap(details) && isError(details.error) ? byCode(details.error_code) : null),
  // Payment services have texts of their own here, also with digits: none of these texts may count
  // as an error, and undo a payment.
  ({ status }) =>
    (status ?? null) === null || typeof status === 'string' || status === 0 || status === true
      ? null
      : byCode(status),
  ({ result }) => {
    if (result === 'Fail') return { key: textKey('default') };
    const plain = (result ?? '') !== '' && typeof result !== 'object';
    return plain && !SUCCESS_RESULTS.includes(result) ? byCode(result) : null;
  },
];

/**
 * Classifies one message. Whatever its shape, the sender of the request gets an answer:
 * without one it would wait for ever.
 */
export function handlingError(message: JsonMap): CustomOrbelAnswer {
  const data = message.data;
  const findings = isMap(data) ? SHAPES.flatMap((shape) => shape(data) ?? []) : [];
  if (!findings.length && !ZERO.includes(message.code)) findings.push(byCode(message.code));
  const [first] = findings;
  return {
    rid: String(message.rid ?? '0'),
    data: isMap(data) ? data : { data: data ?? null },
    error: first !== undefined,
    errorText: first ? errorText(first.key, asMap(data), first.code) : '',
    errorCode: findings.find((finding) => finding.code !== undefined)?.code ?? 'null',
  };
}
