/** How whatever was sent has ended. Whoever sends something answers for all three. */
export type Outcome<T> = Taken<T> | Refused | Unknown;

export interface Taken<T> {
  readonly kind: 'taken';
  readonly reply: T;
  /** An earlier try had arrived, with what was entered then. */
  readonly isEarlier?: true;
}

/** Nothing has changed. `processException` has the reason in words for the user. */
export interface Refused {
  readonly kind: 'refused';
  readonly error: unknown;
}

/** No answer came. It may have been carried out, or still be, also when nothing shows it yet. */
export interface Unknown {
  readonly kind: 'unknown';
}

/** The text for what didn't go well: `refused` says it was refused, and only that. */
export function textOfFailure(outcome: Refused | Unknown, refused: string): string {
  return outcome.kind === 'unknown' ? 'outcome.unknown' : refused;
}

/** For forms that list what is thrown, by `processException`. */
export function replyOf<T>(outcome: Outcome<T>): T {
  if (outcome.kind === 'taken') return outcome.reply;
  throw outcome.kind === 'refused' ? outcome.error : { text: 'outcome.unknown' };
}
