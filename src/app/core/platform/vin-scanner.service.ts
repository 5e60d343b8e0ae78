/*
 * Gives the application the phone's barcode scanner through an injectable service that passes its
 * calls on to one private scanner. That scanner keeps no state and looks up the plugin in the
 * shell at each call.
 */
import { Injectable } from '@angular/core';
import { nativeShell, nativeShellReady } from './native-shell';
import { vinFromScanResult } from './vin';

export interface VinScanner {
  readonly available: boolean;
  onReady(): Promise<void>;
  scan(): Promise<string>;
}

/** The phone shell's barcode scanner. */
class NativeVinScanner implements VinScanner {
  get available(): boolean {
    return !!nativeShell().vinScanner;
  }

  async onReady(): Promise<void> {
    // Without a scanner this returns at once, since the shell's promise would never resolve in a
    // browser.
    if (this.available) await nativeShellReady;
  }

  async scan(): Promise<string> {
    // A missing plugin yields undefined, which becomes an empty text.
    return vinFromScanResult(await nativeShell().vinScanner?.scan({}));
  }
}

@Injectable({ providedIn: 'root' })
export class VinScannerService implements VinScanner {
  private readonly scanner: VinScanner = new NativeVinScanner();

  get available(): boolean {
    return this.scanner.available;
  }

  onReady(): Promise<void> {
    return this.scanner.onReady();
  }

  scan(): Promise<string> {
    return this.scanner.scan();
  }
}
