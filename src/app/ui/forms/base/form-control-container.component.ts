/*
 * Draws projected content together with the messages of its control's errors and of those that the
 * caller passes in as cross-field errors. The control's state arrives as a signal, so a touch or a
 * new error reaches the two computed values: one decides whether anything is shown, the other
 * builds the list.
 */
import { Component, ElementRef, computed, inject, input } from '@angular/core';
import type { AbstractControl, ValidationErrors } from '@angular/forms';
import { compact } from '@app/core/utils/lists';
import { refusedFields } from '@app/ui/hold-press';
import { flag, flagOr } from '@app/ui/input-transforms';
import { followControl } from './control-state';
import { FormErrorComponent } from './form-error.component';
import { getErrorDisplaysByControlErrors } from './form-errors';

/** Stands around a field and lists its errors once it is time to. */
@Component({
  selector: 'form-control-container',
  imports: [FormErrorComponent],
  template: `
    <ng-content />
    <div class="errors" aria-live="polite">
      @if (isTimeForErrors()) {
        @for (error of errors(); track $index) {
          <form-error [t]="error" />
        }
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-width: 0;
    }

    .errors:not(:empty) {
      padding: 4px 0;
    }

    :host(.errors-above) .errors {
      order: -1;
    }
  `,
  host: { '[class.errors-above]': 'showErrorsAboveContent()' },
})
export class FormControlContainerComponent {
  readonly control = input<AbstractControl | null>();
  readonly submitAttempted = input(false, { transform: flag });
  readonly submitRequiredToShowErrors = input(false, { transform: flag });
  readonly touchRequiredToShowErrors = input(true, { transform: flagOr(true) });
  readonly crossFieldErrors = input<ValidationErrors | null>();
  /** Which of them belong to this field; without a list all do. */
  readonly crossFieldErrorKeys = input<readonly string[] | null>(null);
  readonly showErrorsAboveContent = input(false, { transform: flag });

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Must run in an injection context, because `followControl` creates an effect. It takes a
   * function, so that the effect reads the input and notices when another control is bound.
   */
  private readonly controlState = followControl(() => this.control());

  /**
   * The order of the checks counts: a refused field inside the host hides the errors even after a
   * submit, and a submit shows them even on an untouched control.
   */
  protected readonly isTimeForErrors = computed(() => {
    // The field itself says why it didn't hand its text on.
    if ([...refusedFields().keys()].some((field) => this.host.contains(field))) return false;
    if (this.submitAttempted()) return true;
    if (this.submitRequiredToShowErrors()) return false;
    return this.controlState().isTouched || !this.touchRequiredToShowErrors();
  });
  protected readonly errors = computed(() => {
    const crossFieldErrors = this.crossFieldErrors() ?? {};
    // The keys also set the order. With errors for `a` and `b`, the keys `['b', 'c']` leave only
    // that of `b`, as `c` has none.
    const keys = this.crossFieldErrorKeys() ?? Object.keys(crossFieldErrors);
    return [
      ...getErrorDisplaysByControlErrors(this.controlState().errors),
      ...compact(keys.map((key) => crossFieldErrors[key])),
    ];
  });
}
