import {
  ChangeDetectorRef,
  Directive,
  OnDestroy,
  booleanAttribute,
  inject,
  input,
} from '@angular/core';
import { Lifetime } from './lifetime';

/** Base of nearly every component and directive: its subscriptions end with it. */
@Directive()
export abstract class BaseComponent extends Lifetime implements OnDestroy {
  readonly isDebugMode = input(false, { transform: booleanAttribute });

  private readonly changeDetector = inject(ChangeDetectorRef);

  ngOnDestroy(): void {
    this.closeSubscriptions();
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
