import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ProgressService } from '@app/core/state/progress';

/** One start of the bar at the top; completing it twice counts once. */
export interface LoadingBarHandle {
  complete(): void;
}

@Injectable({ providedIn: 'root' })
export class LoadingBarService {
  private readonly progress = inject(ProgressService);
  readonly isRunning = toSignal(this.progress.isRunning$, { initialValue: false });

  start(): LoadingBarHandle {
    let isOpen = true;
    this.progress.start();
    return {
      complete: () => {
        if (isOpen) this.progress.complete();
        isOpen = false;
      },
    };
  }
}
