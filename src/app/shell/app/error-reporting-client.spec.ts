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
  expect(log).toHaveBeenCalledTimes(3);
});
