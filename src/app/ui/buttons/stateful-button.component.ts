/*
 * Switches one native button between its ordinary and its busy content. It uses the native
 * disabled attribute, so the browser itself holds back clicks while isSubmitting or isDisabled is
 * set.
 */
import { Component, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { LoaderComponent } from '../display/loader.component';
import { flag } from '../input-transforms';
import { UiText } from '../ui-text';

/**
 * The button of forms: as wide as its container, and busy while the form is being sent. Enter in a
 * field presses the primary one.
 */
@Component({
  selector: 'stateful-button',
  imports: [LoaderComponent, TranslationComponent],
  template: `
    <button
      [type]="isPrimary() ? 'submit' : 'button'"
      [class.primary]="isPrimary()"
      [class.link]="isLink()"
      [class.error]="isErrorClass()"
      [disabled]="isSubmitting() || isDisabled()"
      (click)="onClick.emit()"
    >
      @if (isSubmitting()) {
        <loader cover="none" [color]="isLink() ? '#ced4dc' : '#ffffff'" [size]="20" />
        <translation [t]="submittingText()" />
      } @else {
        <translation [t]="buttonText()" />
      }
    </button>
  `,
  styleUrl: './stateful-button.component.scss',
})
export class StatefulButtonComponent {
  readonly buttonText = input<UiText>();
  readonly submittingText = input<UiText>();
  /**
   * The parent sets this and has to clear it again; a click does not change it.
   */
  readonly isSubmitting = input(false, { transform: flag });
  readonly isDisabled = input(false, { transform: flag });
  /**
   * Makes the type 'submit', so inside a form a click submits it in addition to emitting onClick.
   * The type 'button' keeps the others from submitting.
   */
  readonly isPrimary = input(false, { transform: flag });
  readonly isLink = input(false, { transform: flag });
  readonly isErrorClass = input(false, { transform: flag });

  readonly onClick = output();
}
