import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { nativeShell, nativeShellReady, onNativeShellResume } from './native-shell';

/** The in-app paths of deep links that opened the phone app or brought it back. */
@Injectable({ providedIn: 'root' })
export class BranchLinkService {
  readonly url = new BehaviorSubject<string | null>(null);

  constructor() {
    void nativeShellReady.then(() => {
      onNativeShellResume(() => this.startSession());
      return this.startSession();
    });
  }

  private async startSession(): Promise<void> {
    const parameters = await nativeShell()
      .deepLinks?.startSession()
      .catch(() => null);
    if (!parameters) return;
    const path = parameters['$deeplink_path'];
    if (typeof path !== 'string' || !path) return;
    this.url.next(path);
  }
}
