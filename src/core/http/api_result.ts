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
    /** Undefined when no answer came: the request may have arrived all the same. */
    readonly statusCode?: number,
  ) {}
}

/** How a call has ended. Functions whose call can fail give this instead of throwing. */
export type ApiResult<T> = Success<T> | Failure;
