import { pause } from '@/values/pause';
import { AppLifecycle } from '../app_state/app_lifecycle';
import { aFlag, asMap, parseJson } from '../json';
import { log } from '../log';
import { type ApiResult, Failure, Success } from './api_result';
import { fetchWithin } from './fetch_within';

export interface RequestOptions<T> {
  queryParameters?: Record<string, string | number | boolean>;
  /** Headers of one's own can carry a token. With them no redirection is followed: it could lead to a foreign host. */
  headers?: Record<string, string>;
  /** Makes the result out of the body. When it throws, the call has failed. */
  decoder?: (body: unknown) => T;
  /** With "text" and "blob" the body is handed on as it came. */
  responseType?: 'json' | 'text' | 'blob';
  /** Ends the request before its time. */
  signal?: AbortSignal;
}

/** How long each try waits for something to arrive. With the pause between them nobody waits for silence longer than 30 s. */
const GET_TRIES_MS = [10_000, 15_000];
/** A POST may change something, and is sent only once: the first try may have arrived. */
const POST_TRIES_MS = [30_000];
const PAUSE_MS = 1_000;
const OFFLINE_PAUSE_MS = 3_000;

/** Addresses whose latest answer was of no use. The browser may have kept it: the next request goes to the host itself. */
const useless = new Set<string>();

class StatusError extends Error {
  constructor(readonly statusCode: number) {
    super(`status ${statusCode}`);
  }
}

/** The pause before the next try. A device without a network rests until it has one, within limits. */
const nextTry = (): Promise<void> =>
  navigator.onLine ? pause(PAUSE_MS) : AppLifecycle.pauseOrNetwork(OFFLINE_PAUSE_MS);

/** Only a request without an answer is sent again: a bad answer would come back the same. */
async function retry<T>(
  [ms = 0, ...more]: number[],
  signal: AbortSignal | undefined,
  attempt: (ms: number) => Promise<T>,
): Promise<T> {
  try {
    return await attempt(ms);
  } catch (error) {
    if (!more.length || signal?.aborted) throw error;
    await nextTry();
    return retry(more, signal, attempt);
  }
}

/** Configuration files come as plain text, so the first character tells more than the content type. */
function parse(text: string, response: Response): unknown {
  if (!text) return {};
  // An HTML page is the login page of a hotel's network, or the host's own for an address that it doesn't know.
  if (response.ok && /^\s*</.test(text)) throw new SyntaxError('a page in place of data');
  const isJson = /^[{[]/.test(text) || response.headers.get('content-type')?.includes('json');
  return isJson ? parseJson(text) : text;
}

/** The services also report failures inside an answer with a good status. */
function checkStatus(response: Response, body: unknown): void {
  const { code, success } = asMap(body);
  const status = /^-?\d+$/.test(String(code)) ? Number(code) : response.status;
  if (!response.ok || status < 200 || status > 299 || aFlag(success) === false) throw new StatusError(status);
}

function decode<T>(body: unknown, decoder: (body: unknown) => T): T {
  try {
    return decoder(body);
  } catch (error) {
    throw new Error(`DTO parse error: ${error}`);
  }
}

async function request<T>(
  url: string,
  tries: number[],
  init: RequestInit,
  { queryParameters = {}, headers, decoder, responseType = 'json', signal }: RequestOptions<T>,
): Promise<ApiResult<T>> {
  const query = new URLSearchParams(
    Object.entries(queryParameters).map(([name, value]) => [name, `${value}`]),
  );
  const address = [url, `${query}`].filter(Boolean).join(url.includes('?') ? '&' : '?');
  try {
    const cache = useless.has(address) ? 'reload' : 'default';
    const { response, content } = await retry(tries, signal, (ms) =>
      fetchWithin(
        ms,
        address,
        { redirect: headers ? 'error' : 'follow', cache, ...init, signal },
        async (response) => ({
          response,
          content: responseType === 'blob' ? await response.blob() : await response.text(),
        }),
      ),
    );
    useless.add(address);
    const body = responseType === 'json' ? parse(content as string, response) : content;
    checkStatus(response, body);
    const data = decoder ? decode(body, decoder) : (body as T);
    useless.delete(address);
    return new Success(data, response.status);
  } catch (error) {
    // Queries and bodies can carry tokens.
    if ((error as Error).name !== 'AbortError')
      log('RequestSystem', `${init.method} ${url.split('?')[0]} failed`, error);
    return new Failure(error as Error, error instanceof StatusError ? error.statusCode : undefined);
  }
}

/** Everything that is fetched over HTTP. Gives a `Failure` instead of throwing. */
export const RequestSystem = {
  get: <T = unknown>(url: string, options: RequestOptions<T> = {}): Promise<ApiResult<T>> =>
    request(url, GET_TRIES_MS, { method: 'GET', headers: options.headers }, options),

  post<T = unknown>(url: string, body: unknown, options: RequestOptions<T> = {}): Promise<ApiResult<T>> {
    const headers = { 'content-type': 'application/json', ...options.headers };
    return request(url, POST_TRIES_MS, { method: 'POST', headers, body: JSON.stringify(body) }, options);
  },
};
