import {
  ChangeDetectorRef,
  Directive,
  OnDestroy,
  booleanAttribute,
  inject,
  input,
} from '@angular/core';
import { Observable, Subject } from 'rxjs';
import { endAndClose, firstOf, untilDestroyed, withoutFirst } from './lifetime';

/** Base of nearly every component and directive: its subscriptions end with it. */
@Directive()
export abstract class BaseComponent implements OnDestroy {
  readonly isDebugMode = input(false, { transform: booleanAttribute });
  readonly destroyed$ = new Subject<boolean>();

  private readonly changeDetector = inject(ChangeDetectorRef);

  ngOnDestroy(): void {
    endAndClose(this.destroyed$);
  }

  takeUntilDestroyed<T = null>(stream?: Observable<T> | null): Observable<T> {
    return untilDestroyed(stream, this.destroyed$);
  }

  takeOne<T = null>(stream?: Observable<T> | null): Observable<T> {
    return firstOf(stream);
  }

  skipOne<T = null>(stream?: Observable<T> | null): Observable<T> {
    return withoutFirst(stream);
  }

  /** Ends what runs now; later subscriptions run normally. */
  endSubscriptions(): void {
    if (!this.destroyed$.closed) this.destroyed$.next(true);
  }

  /** Needed after a change of plain fields: only signals and events redraw by themselves. */
  redraw(): void {
    this.changeDetector.markForCheck();
  }

  debugLog(...values: unknown[]): void {
    if (this.isDebugMode()) console.log(...values);
  }

  log(label: string, value: unknown): void {
    console.log(label, value);
  }

  logStringifiedObject(label: string, value: unknown): void {
    console.log(label, JSON.stringify(value));
  }
}
