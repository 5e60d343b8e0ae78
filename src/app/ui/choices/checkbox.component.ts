/*
 * Keeps a checked flag and joins it to Angular forms. The form writes the flag through writeValue;
 * a click anywhere on the host flips it and reports the new value. The drawn box only displays,
 * and its clicks bubble up to the host. An aria-label on the host is removed there and handed to
 * the box, so that the name sits on the element with the checkbox role.
 */
import { Component, forwardRef, input, signal } from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag, or } from '../input-transforms';
import type { UiText } from '../ui-text';
import { DrawnCheckboxComponent } from './drawn-checkbox.component';

/**
 * Shared by the instances and raised for each new one, giving checkbox-label-1, checkbox-label-2
 * and so on. The box finds its label by this id, so two on one page must not be equal.
 */
let count = 0;

/** A check box as a form control. Its label may hold markup, which the framework cleans. */
@Component({
  selector: 'checkbox',
  imports: [DrawnCheckboxComponent, TranslatePipe],
  template: `
    <drawn-checkbox
      [checked]="checked()"
      [disabled]="disabled()"
      [labelledBy]="label() || ngContentLabel() ? labelId : null"
      [spoken]="ariaLabel()"
    />
    <span class="labels" [id]="labelId">
      @if (label()) {
        <span class="label" [innerHTML]="label() | translate"></span>
      }
      @if (ngContentLabel()) {
        <span class="label"><ng-content /></span>
      }
    </span>
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      cursor: pointer;
    }

    :host(.disabled) {
      cursor: not-allowed;
    }

    .label {
      display: inline-block;
      margin-left: 5px;
      font-size: 12px;
    }
  `,
  host: {
    '[attr.aria-label]': 'null',
    '[class.disabled]': 'disabled()',
    '(click)': 'handleClick($event)',
  },
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => CheckboxComponent), multi: true },
  ],
})
export class CheckboxComponent implements ControlValueAccessor {
  readonly disabled = input(false, { transform: flag });
  readonly label = input('', { transform: or<UiText>('') });
  /**
   * Projected content appears only when this is set.
   */
  readonly ngContentLabel = input(false, { transform: flag });

  /** For a box that stands alone. */
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  protected readonly checked = signal(false);
  protected readonly labelId = `checkbox-label-${++count}`;
  private report: (checked: boolean) => void = () => {};

  writeValue(value: unknown): void {
    // A form that is reset writes null, which shows as unchecked.
    this.checked.set(!!value);
  }

  registerOnChange(report: (checked: boolean) => void): void {
    this.report = report;
  }

  registerOnTouched(): void {}

  protected handleClick(event: Event): void {
    // Returns before the event is stopped, so a click on a disabled box or on a link still reaches
    // the surrounding row. With closest, a click on an element inside a link counts as one on the
    // link.
    if (this.disabled() || (event.target as Element).closest('a')) return;
    // A row around the box must not take the click for its own.
    event.stopPropagation();
    // Flips first and reports afterwards, so the form receives the new state: true for a box that
    // was empty.
    this.checked.update((checked) => !checked);
    this.report(this.checked());
  }
}
