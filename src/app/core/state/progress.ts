import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, Observable, distinctUntilChanged, map } from 'rxjs';
import { UserScope } from './user-scope';

/** The progress bar at the top: it runs as long as something started isn't complete. */
@Injectable({ providedIn: 'root' })
export class ProgressService {
  private readonly running = new BehaviorSubject(0);

  constructor() {
    // What was started for a former user never comes to its end here.
    inject(UserScope).onEnd(() => this.running.next(0));
  }

  readonly isRunning$: Observable<boolean> = this.running.pipe(
    map((count) => count > 0),
    distinctUntilChanged(),
  );

  start(): void {
    this.running.next(this.running.value + 1);
  }

  complete(): void {
    this.running.next(Math.max(0, this.running.value - 1));
  }
}
