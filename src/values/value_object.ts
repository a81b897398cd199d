/** A value that has failed its check, with the reason in the player's language: its field can still show it. */
export class ValueFailure<T> {
  constructor(
    readonly failedValue: T,
    readonly message: string,
  ) {}
}

/** A value together with what its check said. */
export abstract class ValueObject<T> {
  constructor(readonly value: T | ValueFailure<T>) {}

  get isValid(): boolean {
    return !(this.value instanceof ValueFailure);
  }

  get getAny(): T {
    return this.value instanceof ValueFailure ? this.value.failedValue : this.value;
  }

  /** Two failures are equal only when they are the same one. */
  equals(other: unknown): boolean {
    return other instanceof ValueObject && other.value === this.value;
  }
}
