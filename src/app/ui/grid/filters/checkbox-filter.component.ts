/*
 * Shows the filter's value as a checkbox and sends each change to the grid as a list with one
 * boolean. The box is locked while the grid is loading or when the host disables it.
 */
import { Component, input } from '@angular/core';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { flag } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';
import { BaseGridFilterDirective } from './base-grid-filter.directive';

/** A yes/no filter. */
@Component({
  selector: 'checkbox-filter',
  imports: [GridCheckboxComponent],
  template: `
    <div [id]="elementId() ?? ''">
      <grid-checkbox
        [label]="label()"
        [isChecked]="!!value()"
        [disabled]="gridLoading() || disabled()"
        (onChange)="handleChange($event)"
      />
    </div>
  `,
  styles: `
    @media (pointer: coarse) {
      grid-checkbox {
        min-height: 40px;
      }
    }
  `,
})
export class CheckboxFilterComponent extends BaseGridFilterDirective {
  readonly elementId = input<string | null>();
  readonly label = input<UiText>();
  readonly disabled = input(false, { transform: flag });

  protected handleChange(isChecked: boolean): void {
    // Unticking sends [false], not an empty list. A filter without a value is null and looks
    // unticked as well.
    this.emitChange([isChecked]);
  }
}
