import { processException } from '@app/core/session/http/errors';
import { type Refused, type Unknown, textOfFailure } from '@app/core/session/http/outcome';

/** Why nothing has changed, in the back end's own words if it gave any. */
export function failureText(outcome: Refused | Unknown, otherwise: string): string {
  const [reason] = outcome.kind === 'refused' ? processException(outcome.error) : [];
  return textOfFailure(outcome, typeof reason === 'string' ? reason : otherwise);
}
