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
    /** Missing when no answer came: the request may have arrived all the same. */
    readonly statusCode?: number,
  ) {}
}

/** How a call ended. One that can fail gives this instead of throwing. */
export type ApiResult<T> = Success<T> | Failure;
