/*
 * Pins down how a failed call is sorted into unanswered, trouble or refused, which messages a
 * screen gets from it, and what reaches the console. Failures are built by hand and passed
 * straight to the functions, so no HTTP client takes part. The tables put one input beside one
 * expected result; the separate tests cover what a table can't show, such as messages kept under
 * their fields.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TimeoutError } from 'rxjs';
import { describeFailure, failureKind, logAndReject, processException } from './errors';

/**
 * The address carries a query on purpose: the console test below looks for its text in the output.
 * Status 0 stands for a call that got no reply.
 */
const refusal = (error: unknown, status = 400) =>
  new HttpErrorResponse({ status, error, url: 'https://api.test/a/b?u=jo&p=secret' });

// Network failures are recognised before any status counts, so a reply of 200 that can't be parsed
// is unanswered. An error without a status counts as 500 and thus as trouble.
it.each<[unknown, string]>([
  [refusal(new TypeError('Failed to fetch'), 0), 'unanswered'],
  [refusal('<html>Gateway Timeout</html>', 504), 'unanswered'],
  [refusal({ error: new SyntaxError(), text: '{"id": 1' }, 200), 'unanswered'],
  [new TimeoutError(), 'unanswered'],
  [{ error: new ProgressEvent('error') }, 'unanswered'],
  [refusal(null, 503), 'trouble'],
  [new Error('A refusal in an ordinary reply'), 'trouble'],
  [refusal({ detail: 'No' }), 'refused'],
  [{ status_code: 404 }, 'refused'],
])('a failure %j means: %s', (error, kind) => expect(failureKind(error)).toBe(kind));

describe('processException', () => {
  // Only a `status_code` above 400 becomes an `ERROR_` text. An empty reply of 500 is first
  // replaced by `{ status_code: 500 }`, while a body with 400 is read as a field record, where the
  // number is skipped and "No" remains.
  it.each([
    [
      'no reply',
      refusal(new TypeError('Failed to fetch'), 0),
      [{ text: 'ERROR_SERVER_UNAVAILABLE' }],
    ],
    [
      'a passed-on network event',
      { error: new ProgressEvent('error') },
      [{ text: 'ERROR_SERVER_UNAVAILABLE' }],
    ],
    [
      'a passed-on time limit',
      { error: new DOMException('signal timed out', 'TimeoutError') },
      [{ text: 'ERROR_SERVER_UNAVAILABLE' }],
    ],
    [
      'a server error',
      refusal({ status_code: 503, detail: 'Later' }),
      [{ text: 'ERROR_503', title: 'Later' }],
    ],
    ['an empty server error', refusal(null, 500), [{ text: 'ERROR_500' }]],
    ['an empty record', refusal({}, 500), [{ text: 'ERROR_500' }]],
    ['the page of a gateway', refusal('<html>Bad gateway</html>', 502), [{ text: 'ERROR_502' }]],
    ['a refusal without a word', refusal({}), [{ text: 'unknownError' }]],
    ['a refusal of 400', refusal({ status_code: 400, detail: 'No' }), ['No']],
    ['a list of texts', refusal([' Too short ', 'Too old']), ['Too short', 'Too old']],
    ['a text', refusal('No'), ['No']],
    ['a word of the browser', new SyntaxError('Unexpected token <'), [{ text: 'unknownError' }]],
    ['half an answer', refusal({ text: '{"id": 1' }, 200), [{ text: 'ERROR_SERVER_UNAVAILABLE' }]],
  ])('lists %s', (_, error, expected) => {
    // Mapping gives a plain list without the field members, and the trip through JSON drops a
    // `title` that is undefined.
    const shown = processException(error).map((entry) =>
      typeof entry === 'string' ? entry : JSON.parse(JSON.stringify(entry)),
    );
    expect(shown).toEqual(expected);
  });

  it('lists the messages of a field record and carries them under their fields', () => {
    const body = { email: ['Taken'], profile: { dealer: { apikey: ['Wrong', 'Old'] } } };
    const errors = processException(refusal(body));
    // Spreading copies the entries alone, in the order of the fields; the members have to be read
    // from `errors` itself.
    expect([...errors]).toEqual(['Taken', 'Wrong', 'Old']);
    expect(errors['email']).toEqual(['Taken']);
    expect(errors['profile']?.['dealer']?.['apikey']).toEqual(['Wrong', 'Old']);
  });

  it('leaves a list of form errors in its positions', () => {
    // The empty record has to stay: without it the error of the second row would move to the
    // first.
    const rows = [{}, { name: ['Required'] }];
    expect([...processException(refusal(rows))]).toEqual(rows);
  });
});

describe('failures in the console', () => {
  it('show neither query nor message of the address', async () => {
    const write = vi.spyOn(console, 'error').mockReturnValue();
    const error = refusal({ code: 'gone', detail: 'No such vehicle' }, 404);
    // The caller gets just the message; the failure itself goes to the console.
    await expect(logAndReject({ error, message: 'Failed to load' })).rejects.toBe('Failed to load');
    expect(JSON.stringify(write.mock.calls)).not.toContain('secret');
    expect(describeFailure(error)).toEqual({
      status: 404,
      path: 'https://api.test/a/b',
      code: 'gone',
      detail: 'No such vehicle',
    });
  });
});
