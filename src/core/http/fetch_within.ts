/** How long an early answer may take while nobody waits for it yet. */
const EARLY_MS = 8_000;

declare global {
  /**
   * A request that is on its way before anybody has asked for its answer. The page itself
   * begins with the configuration file.
   */
  var earlyAnswer: { url: string; response: Promise<Response | null>; giveUp: AbortController } | undefined;
}

/** Asks early for what will be wanted in a moment: the first request to the same address gets this answer. */
export function askEarly(url: string): void {
  const giveUp = new AbortController();
  const response = fetch(url, { signal: giveUp.signal }).catch(() => null);
  const own = { url, response, giveUp };
  globalThis.earlyAnswer = own;
  setTimeout(() => globalThis.earlyAnswer === own && giveUp.abort(), EARLY_MS);
}

/** Takes over an early answer. From now on it has the limits of the request that gets it. */
function takeEarlyAnswer(url: string, signal: AbortSignal): Promise<Response | null> | undefined {
  if (globalThis.earlyAnswer?.url !== url) return undefined;
  const { response, giveUp } = globalThis.earlyAnswer;
  globalThis.earlyAnswer = undefined;
  signal.addEventListener('abort', () => giveUp.abort(signal.reason));
  return response;
}

/**
 * `fetch` and the reading of its answer, given up when nothing has arrived for `ms` or when `init.signal` says so.
 * An answer that arrives slowly but steadily may take its time.
 */
export async function fetchWithin<T>(
  ms: number,
  url: string,
  init: RequestInit,
  read: (response: Response) => T | Promise<T>,
): Promise<T> {
  init.signal?.throwIfAborted();
  const controller = new AbortController();
  const cancel = () => controller.abort(init.signal?.reason);
  const giveUp = () => controller.abort(new DOMException('no answer in time', 'TimeoutError'));
  let timer = setTimeout(giveUp, ms);
  const goOn = () => {
    clearTimeout(timer);
    timer = setTimeout(giveUp, ms);
  };
  init.signal?.addEventListener('abort', cancel);
  try {
    const early = takeEarlyAnswer(url, controller.signal);
    const response = (early && (await early)) ?? (await fetch(url, { ...init, signal: controller.signal }));
    return await read(watched(response, goOn));
  } finally {
    clearTimeout(timer);
    init.signal?.removeEventListener('abort', cancel);
  }
}

/** A copy of the answer that tells of each piece as it arrives. */
function watched(response: Response, onPiece: () => void): Response {
  onPiece();
  if (!response.body) return response;
  const watch = new TransformStream({
    transform(piece, pieces) {
      onPiece();
      pieces.enqueue(piece);
    },
  });
  return new Response(response.body.pipeThrough(watch), response);
}
