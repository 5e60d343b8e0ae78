/*
 * Wraps the push plugin of the native shell, looked up afresh at each use, and turns its callback
 * for tokens into a promise.
 */
import { Injectable } from '@angular/core';
import { nativeShell, type PushPlugin } from '@app/core/platform/native-shell';

/** The phone shell's plugin for notifications. */
@Injectable({ providedIn: 'root' })
export class PushPluginService {
  get isAvailable(): boolean {
    return !!this.plugin;
  }

  private get plugin(): PushPlugin | undefined {
    return nativeShell().push;
  }

  async getToken(): Promise<string> {
    const { plugin } = this;
    if (!plugin) throw new Error('Firebase plugin was not loaded');
    const { isEnabled } = await plugin.hasPermission();
    if (!isEnabled) await plugin.grantPermission();
    return new Promise((resolve, reject) => {
      // The listener has to be in place before getToken is called, since the token arrives through
      // it. Later refreshes change nothing, as a promise settles once.
      plugin.onTokenRefresh(resolve, reject);
      plugin.getToken().catch(reject);
    });
  }

  /** Answers whether there is a plugin that will report messages. */
  onMessage(userId: number, handler: (message: unknown) => void): boolean {
    this.plugin?.onMessage(userId, handler);
    return this.isAvailable;
  }
}
