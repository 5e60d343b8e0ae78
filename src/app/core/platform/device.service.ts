import { Injectable } from '@angular/core';
import { isNativeApp } from './device-tests';
import { nativeShellReady } from './native-shell';

@Injectable({ providedIn: 'root' })
export class DeviceService {
  /** To be awaited before a plugin is used; resolves at once in browsers. */
  async onReady(): Promise<void> {
    if (isNativeApp()) await nativeShellReady;
  }
}
