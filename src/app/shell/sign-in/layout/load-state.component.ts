/*
 * Shows a loader while the given Submission holds no errors, and its messages with a button once
 * it does. It loads nothing itself: the button only emits retry, and the parent has to start the
 * work again.
 */
import { Component, input, output } from '@angular/core';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { Submission } from './submission';

/** Stands in for a page that isn't loaded yet, or couldn't be. */
@Component({
  selector: 'load-state',
  imports: [FormFieldErrorComponent, LoaderComponent, StatefulButtonComponent],
  template: `
    @if (loading().errors(); as errors) {
      <form-field-error [errors]="errors" />
      <stateful-button buttonText="tryAgain" (onClick)="retry.emit()" />
    } @else {
      <loader cover="none" [size]="40" />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 24px;
      padding: 40px 0;
      text-align: center;
    }
  `,
})
export class LoadStateComponent {
  /**
   * Only errors is read here, not submitting. Submission.run sets errors to null at its start, so
   * a retry through the same object brings the loader back.
   */
  readonly loading = input.required<Submission>();
  readonly retry = output();
}
