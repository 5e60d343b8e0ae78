/*
 * Joins the drawn box with an optional label and lets both run the same toggle. The state belongs
 * to the parent: the inherited isChecked comes in, the wanted value goes out by onChange, and the
 * tick moves only when the parent answers. Without a label the host gets a class that widens it on
 * touch screens.
 */
import { Component, input } from '@angular/core';
import { OptionLabelComponent } from '../inputs/option-label.component';
import type { UiText } from '../ui-text';
import { BaseCheckboxDirective } from './base-checkbox.directive';
import { DrawnCheckboxComponent } from './drawn-checkbox.component';

/** A check box that shows what it is given and reports what the user asks for. */
@Component({
  selector: 'grid-checkbox',
  imports: [DrawnCheckboxComponent, OptionLabelComponent],
  template: `
    <drawn-checkbox
      [checked]="isChecked()"
      [disabled]="disabled()"
      [spoken]="label() || ariaLabel()"
      (click)="toggle()"
    />
    @if (label()) {
      <option-label [label]="label()" [disabled]="disabled()" (onClick)="toggle()" />
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
    }

    option-label {
      padding-left: 8px;
    }

    /* Without a text to press, it needs the room of a finger. */
    @media (pointer: coarse) {
      :host(.alone) {
        justify-content: center;
        width: 40px;
      }
    }
  `,
  host: { '[attr.aria-label]': 'null', '[class.alone]': '!label()' },
})
export class GridCheckboxComponent extends BaseCheckboxDirective {
  /**
   * Spoken only where there is no label, since the label is used first. The host drops its own
   * copy of the attribute.
   */
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  protected toggle(): void {
    // Shown as checked, it emits false, and does so again on a second click if the parent hasn't
    // changed isChecked. The drawn box doesn't hold back clicks when disabled, so the check has to
    // be here.
    if (!this.disabled()) this.onChange.emit(!this.isChecked());
  }
}
