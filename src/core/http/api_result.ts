export class Success<T> {
  readonly error = undefined;

  constructor(
    readonly data: T,
    readonly statusCode = 200,
  ) {}
}

export class Failure {
  readonly data = undefined;

  constructor(
    readonly error: Error,
    /** Undefined when no answer came, or none that could be read: the request may have arrived all the same. */
    readonly statusCode?: number,
  ) {}
}

/** How a request has ended. A failed one gives a `Failure` instead of throwing. */
export type ApiResult<T> = Success<T> | Failure;
