/*
 * Checks who hears the answer to a request when the user changes while it is under way. A shared
 * helper starts user 1, sends one request through the interceptor and leaves it open, so that a
 * test can switch the scope before it answers. What reaches the subscriber is collected in a list,
 * where an empty list means silence.
 */
import { HttpClient, HttpContext, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import { OUTLIVES_USER, callerInterceptor } from './caller.interceptor';

const ids = (userId: number) => ({ userId, profileId: userId, dealerId: 1 });

describe('callerInterceptor', () => {
  const ask = (outlives = false) => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([callerInterceptor])),
        provideHttpClientTesting(),
      ],
    });
    const heard: string[] = [];
    const scope = TestBed.inject(UserScope);
    scope.begin(ids(1));
    const context = new HttpContext().set(OUTLIVES_USER, outlives);
    TestBed.inject(HttpClient)
      .get<string>('/a', { context })
      .subscribe({ next: (text) => heard.push(text), error: () => heard.push('failed') });
    // Finding the request here also proves that the interceptor let it through.
    return { heard, scope, request: TestBed.inject(HttpTestingController).expectOne('/a') };
  };

  it('answers whoever asked', () => {
    const { heard, request } = ask();
    request.flush('yes');
    expect(heard).toEqual(['yes']);
  });

  it.each(['reply', 'failure'])('keeps a late %s from the next user', (kind) => {
    const { heard, scope, request } = ask();
    scope.begin(ids(2));
    // The call must go on though nobody hears it: a change that was sent still has to reach the
    // back end.
    expect(request.cancelled).toBe(false);
    if (kind === 'reply') request.flush('yes');
    else request.flush(null, { status: 500, statusText: 'Broken' });
    expect(heard).toEqual([]);
  });

  it('asks nothing in the name of a user who is just being forgotten', () => {
    const { scope } = ask();
    // The callback runs while the scope is being ended, which is when the interceptor has to hold
    // new requests back.
    scope.onEnd(() => TestBed.inject(HttpClient).get('/b').subscribe());
    scope.end();
    TestBed.inject(HttpTestingController).expectNone('/b');
  });

  it('still sends what waits when the dealership changes', () => {
    const { scope } = ask();
    scope.onEnd(() => TestBed.inject(HttpClient).get('/b').subscribe());
    // Here another scope follows at once, so the same kind of callback does get its request out,
    // unlike with end().
    scope.begin(ids(2));
    TestBed.inject(HttpTestingController).expectOne('/b');
  });

  it('lets the calls that make a session go on', () => {
    const { heard, scope, request } = ask(true);
    scope.begin(ids(2));
    request.flush('yes');
    expect(heard).toEqual(['yes']);
  });
});
