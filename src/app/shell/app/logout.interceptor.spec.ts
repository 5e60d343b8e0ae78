/*
 * Checks when a failed request makes the interceptor end the session, using a fake session holder,
 * a fake logout and the HTTP testing backend. Each case sends requests while a session exists and
 * answers them afterwards, since the interceptor remembers the session at sending.
 */
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AuthService } from '@app/core/session/auth/auth.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { vi } from 'vitest';
import { logoutInterceptor } from './logout.interceptor';

describe('a session that a back end has ended', () => {
  function setUp() {
    const vexa = {
      user: { session_id: 'a' } as { session_id: string } | null,
      isAuthenticated: () => !!vexa.user,
      getSessionStatus: vi.fn(async () => false),
    };
    // Clearing the user matters: the second failure then finds another session than it was sent
    // with and does not log out again.
    const auth = { logout: vi.fn(() => (vexa.user = null)) };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([logoutInterceptor])),
        provideHttpClientTesting(),
        { provide: VexaService, useValue: vexa },
        { provide: AuthService, useValue: auth },
      ],
    });
    const failed = vi.fn();
    const send = (url: string) => TestBed.inject(HttpClient).get(url).subscribe({ error: failed });
    const answer = (url: string, body: object) =>
      TestBed.inject(HttpTestingController)
        .match(url)
        .forEach((request) => request.flush(body, { status: 500, statusText: 'x' }));
    return { vexa, auth, failed, send, answer };
  }

  // Columns are address, error body, the answer of getSessionStatus and the expected number of
  // logouts. That answer counts only for the price bar address.
  it.each([
    ['/any', { code: 'token_expired' }, false, 1],
    ['/api/auth/pricebar', { status_code: 500 }, false, 1],
    ['/api/auth/pricebar', { status_code: 500 }, true, 0],
    ['/any', { status_code: 500 }, false, 0],
  ])('%s %o, session alive: %s', async (url, body, isAlive, logouts) => {
    const { vexa, auth, failed, send, answer } = setUp();
    vexa.getSessionStatus.mockResolvedValue(isAlive);
    send(url);
    send(url);
    answer(url, body);
    // The session check settles in a microtask; this lets its callbacks run before the logouts are
    // counted.
    await Promise.resolve();
    expect(auth.logout).toHaveBeenCalledTimes(logouts);
    // Both callers get their error, whether or not a logout happened.
    expect(failed).toHaveBeenCalledTimes(2);
  });

  it('leaves the session alone that has begun since', () => {
    const { vexa, auth, send, answer } = setUp();
    send('/any');
    // The request left under session a, so its late failure must not end session b.
    vexa.user = { session_id: 'b' };
    answer('/any', { code: 'token_expired' });
    expect(auth.logout).not.toHaveBeenCalled();
  });
});
