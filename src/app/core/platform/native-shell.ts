/**
 * What the phone shell offers the page: it sets `window.nativeShell` before the page loads and
 * reports "deviceready" and "resume" on the document. Browsers have none of it, and tests put
 * their own object there.
 */
export interface NativeShell {
  /** The shell was ready before the application's code could listen. */
  readonly isReady?: boolean;
  /** The device information record, readable once the shell is ready. */
  readonly device?: Readonly<Record<string, unknown>>;
  openInSystemBrowser?(address: string): void;
  openDocument?(address: string): void;
  readonly vinScanner?: { scan(options: Record<string, never>): Promise<unknown> };
  readonly push?: PushPlugin;
  readonly deepLinks?: { startSession(): Promise<Record<string, unknown>> };
}

/** Notifications that reach the phone while the application is closed. */
export interface PushPlugin {
  hasPermission(): Promise<{ isEnabled: boolean }>;
  grantPermission(): Promise<unknown>;
  /** The token itself comes through `onTokenRefresh`. */
  getToken(): Promise<unknown>;
  onTokenRefresh(onToken: (token: string) => void, onError: (error: unknown) => void): void;
  onMessage(userId: number, handler: (message: unknown) => void): void;
}

declare global {
  interface Window {
    nativeShell?: NativeShell;
    handleOpenURL?: (address: string) => void;
  }
}

export function nativeShell(): NativeShell {
  return window.nativeShell ?? {};
}

/** Resolves when the plugins may be used; never in a browser. */
export const nativeShellReady = new Promise<void>((resolve) => {
  if (nativeShell().isReady) resolve();
  else document.addEventListener('deviceready', () => resolve(), { once: true });
});

export function onNativeShellResume(action: () => void): void {
  document.addEventListener('resume', action);
}
