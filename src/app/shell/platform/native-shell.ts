/**
 * What the phone shell offers the page: it sets `window.nativeShell` before the page loads and
 * reports "deviceready" and "resume" on the document. Browsers have none of it, and tests put
 * their own object there.
 */
export interface NativeShell {
  /** The device information record, readable once the shell is ready. */
  readonly device?: Readonly<Record<string, unknown>>;
  openInSystemBrowser?(address: string): void;
  openDocument?(address: string): void;
  readonly vinScanner?: { scan(options: Record<string, never>): Promise<unknown> };
  readonly deepLinks?: { startSession(): Promise<Record<string, unknown>> };
}

declare global {
  interface Window {
    nativeShell?: NativeShell;
    handleOpenURL?: (address: string) => void;
  }
}

export const NativeShellEvent = { Ready: 'deviceready', Resume: 'resume' } as const;

export function nativeShell(): NativeShell {
  return window.nativeShell ?? {};
}
