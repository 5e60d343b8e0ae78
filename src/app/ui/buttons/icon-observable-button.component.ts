/*
 * Runs an action that returns an observable and reflects its progress in isRunning. A click calls
 * run, which locks the button and subscribes; results go to asyncComplete and errors to Angular's
 * ErrorHandler. The lock is released by the first result, or by the end of the stream if none
 * comes. Destroying the component ends the subscription.
 */
import { Component, DestroyRef, ErrorHandler, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { EMPTY, Observable, defer, finalize } from 'rxjs';
import { CircularSpinnerComponent } from '../display/circular-spinner.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import type { IconName } from '../icons/icon-names';
import { flag } from '../input-transforms';
import { UiText } from '../ui-text';

/**
 * May return null or undefined when there is nothing to do; run then treats it as a stream that
 * ends at once.
 */
export type ObservableAction = () => Observable<unknown> | null | undefined;

/** A chip that runs an action and stays busy until its first result, its end or its failure. */
@Component({
  selector: 'icon-observable-button',
  imports: [BrontIconComponent, CircularSpinnerComponent, TranslationComponent],
  template: `
    <button
      type="button"
      class="chip"
      [attr.aria-disabled]="disabled() || null"
      [attr.aria-busy]="isRunning() || null"
      (click)="run()"
    >
      @if (isRunning()) {
        <circular-spinner />
      } @else if (icon()) {
        <bront-icon [name]="icon()" [fontSizePx]="12" />
      }
      <translation [t]="isRunning() ? asyncText() : text()" />
    </button>
  `,
  styles: `
    :host {
      display: inline-block;
    }

    :host(.disabled) {
      opacity: 0.3;
    }

    .chip {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--space-1);
      min-height: 28px;
      padding: 5px 12px;
      border-radius: 14px;
      background: #2198ed;
      color: var(--color-white);
      font: 11px / 16px var(--font-light);
      white-space: nowrap;
      cursor: pointer;
    }

    /* The send button at the end of a dialog. */
    :host(.ends-dialog) {
      display: grid;
      justify-content: center;
      margin-top: var(--space-4);
    }

    :host(.ends-dialog) .chip {
      width: 258px;
      height: 37px;
      border-radius: 19px;
      font-size: 13px;
    }
  `,
  host: { '[class.disabled]': 'disabled()' },
})
export class IconObservableButtonComponent {
  readonly icon = input<IconName | '' | null>();
  readonly text = input<UiText>();
  /**
   * Takes the place of text while the action runs; the spinner replaces the icon at the same time.
   */
  readonly asyncText = input<UiText>();
  readonly disabled = input(false, { transform: flag });
  /** Starts the action. */
  readonly observable = input<ObservableAction | null>();

  /**
   * Emits for each value of the stream, with the value wrapped in res. A stream that ends empty or
   * fails without a value emits nothing here.
   */
  readonly asyncComplete = output<{ res: unknown }>();

  private readonly destroyRef = inject(DestroyRef);
  private readonly errors = inject(ErrorHandler);

  protected readonly isRunning = signal(false);

  protected run(): void {
    // The native button is not disabled, so clicks still arrive while it is busy or disabled. The
    // check on isRunning keeps a double click from starting the action twice.
    if (this.isRunning() || this.disabled()) return;
    // Has to come before the subscription: a synchronous stream finishes inside subscribe, and
    // setting the flag afterwards would leave the button busy.
    this.isRunning.set(true);
    // defer calls the action at subscription, so an exception thrown by the action itself reaches
    // the error handler below and finalize still clears the flag.
    defer(() => this.observable()?.() ?? EMPTY)
      .pipe(
        takeUntilDestroyed(this.destroyRef),
        finalize(() => this.isRunning.set(false)),
      )
      .subscribe({
        next: (res) => this.complete(res),
        error: (error) => this.errors.handleError(error),
      });
  }

  /**
   * The stream may stay open after a value, so the flag is cleared here and not just in finalize.
   * It is cleared before the emit, so listeners find the button idle again.
   */
  private complete(res: unknown): void {
    this.isRunning.set(false);
    this.asyncComplete.emit({ res });
  }
}
