import { LocalSession } from './local-session';

type AccessorDecorator = (target: object, name: string | symbol, own: PropertyDescriptor) => void;

/**
 * Binds a field to a key of the session store:
 *
 *     @PersistedProperty('auth.idToken') accessor idToken: string | null = null;
 *
 * It must be an `accessor`: a plain field would hide the stored value after a reload.
 */
export function PersistedProperty(key?: string, cacheInMemory = false): AccessorDecorator {
  return (_target, name): PropertyDescriptor => {
    const storageKey = key || String(name);
    const remembered = new WeakMap<object, unknown>();
    return {
      configurable: true,
      get(this: object): unknown {
        return remembered.get(this) || readStored(storageKey);
      },
      set(this: object, value: unknown): void {
        remembered.delete(this);
        if (value === null || value === undefined) return LocalSession.removeItem(storageKey);
        if (cacheInMemory) remembered.set(this, value);
        LocalSession.setItem(storageKey, JSON.stringify(value));
      },
    };
  };
}

function readStored(key: string): unknown {
  const text = LocalSession.getItem(key);
  if (!text) return null;
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
