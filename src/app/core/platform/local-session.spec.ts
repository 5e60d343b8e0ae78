/*
 * Checks that persisted properties outlive the object that wrote them, and that a page opened
 * without a persistent session keeps its texts in memory. The first group works through the
 * accessors of a small class whose instances meet in `localStorage` under fixed keys, so the
 * storage is cleared after each test. The second needs a freshly loaded module.
 */
import { PersistedProperty } from './persisted-property';

class Session {
  @PersistedProperty('test.token') accessor token: string | null = null;
  @PersistedProperty('test.count', true) accessor count: number | boolean | null = null;
}

describe('PersistedProperty', () => {
  afterEach(() => localStorage.clear());

  it('gives a new instance what an earlier one stored, whatever the declared value', () => {
    new Session().token = 'abc';
    expect(new Session().token).toBe('abc');
    expect(localStorage.getItem('test.token')).toBe('"abc"');
  });

  // These values are falsy, yet their JSON texts `""`, `0` and `false` are not empty, so they
  // parse back to themselves. Null removes the key instead.
  it.each(['', 0, false])('keeps %j apart from nothing', (value) => {
    const session = new Session() as { count: unknown };
    session.count = value;
    expect(session.count).toBe(value);
    session.count = null;
    expect(session.count).toBeNull();
    expect(localStorage.getItem('test.count')).toBeNull();
  });

  it('reads a damaged text as nothing', () => {
    localStorage.setItem('test.token', '{"half');
    expect(new Session().token).toBeNull();
  });
});

describe('LocalSession', () => {
  it('leaves the browser alone when the page was opened without a persistent session', async () => {
    history.replaceState(null, '', '/login#persistentSession=false');
    // The store reads the address once, while its module is evaluated: the address must be set and
    // the loaded modules dropped before the import.
    vi.resetModules();
    const { LocalSession } = await import('./local-session');
    history.replaceState(null, '', '/');
    // Other tests in this process load theirs at their own address.
    vi.resetModules();

    LocalSession.setItem('test.key', 'text');
    expect(LocalSession.getItem('test.key')).toBe('text');
    expect(localStorage.getItem('test.key')).toBeNull();
  });
});
