/*
 * Checks which errors extractError passes on, which it replaces with the ignored mark, and what it
 * tells of a failed request.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { vi } from 'vitest';
import { extractError } from './error-reporting-client';

it('reports faults of the application, not refusals of a back end', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const extract = (error: unknown) => ['extracted', error];
  for (const refusal of [{ status_code: 404 }, { status: 0 }, { error: { code: 401 } }]) {
    expect(extractError(refusal, extract)).toBe('IGNORE');
  }
  for (const fault of [new Error('x'), { status: 500 }, null]) {
    expect(extractError(fault, extract)).toEqual(['extracted', fault]);
  }
  // One line for each of the three refusals; faults aren't logged here.
  expect(log).toHaveBeenCalledTimes(3);
});

it('reports the failure of a back end without the credentials in its address', () => {
  const url = 'https://back.test/years?u=dana&p=key';
  const failure = new HttpErrorResponse({ status: 500, url, error: { status_code: 500 } });
  // Angular's message contains the full address, so the test would fail if extractError used this
  // callback for an HttpErrorResponse.
  const reported = extractError(failure, () => failure.message);
  expect(reported).toContain('back.test/years');
  expect(reported).not.toContain('key');
});
