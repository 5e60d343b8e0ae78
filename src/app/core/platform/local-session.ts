type Store = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;

/**
 * The texts of the login session: in the browser's storage, or only in memory when the page was
 * opened with "persistentSession=false".
 */
class SessionStore {
  readonly persistent = !location.href.includes('persistentSession=false');
  readonly session: Record<string, string> = {};

  /** Also takes what the browser's storage refuses, full or forbidden, for the life of the page. */
  private readonly memory: Store = {
    getItem: (key) => this.session[key] ?? null,
    setItem: (key, text) => void (this.session[key] = text),
    removeItem: (key) => void delete this.session[key],
  };

  setItem(key: string, text: string): void {
    if (!this.persistent) return this.memory.setItem(key, text);
    try {
      localStorage.setItem(key, text);
      this.memory.removeItem(key);
    } catch {
      this.memory.setItem(key, text);
    }
  }

  getItem(key: string): string | null {
    return this.memory.getItem(key) ?? (this.persistent ? localStorage.getItem(key) : null);
  }

  removeItem(key: string): void {
    this.memory.removeItem(key);
    if (this.persistent) localStorage.removeItem(key);
  }
}

declare global {
  interface Window {
    localSession?: SessionStore;
  }
}

export const LocalSession = new SessionStore();
window.localSession = LocalSession;
