import { isRecord } from '@app/core/utils/records';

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

/** The text for an outcome that nobody knows. */
export const UNANSWERED = 'outcome.unknown';

/** The text for what didn't go well. `refused` is for refusals without a text for the user. */
export function textOfFailure(outcome: Refused | Unknown, refused: string): string {
  return outcome.kind === 'unknown' ? UNANSWERED : textOfError(outcome.error, refused);
}

/** The same for callers to whom a failure is thrown, as by `replyOf`. */
export const textOfError = (error: unknown, refused: string): string =>
  isRecord(error) && typeof error['text'] === 'string' ? error['text'] : refused;

/** For forms that list what is thrown, by `processException`. */
export function replyOf<T>(outcome: Outcome<T>): T {
  if (outcome.kind === 'taken') return outcome.reply;
  throw outcome.kind === 'refused' ? outcome.error : { text: UNANSWERED };
}
