/*
 * Frames a part of the market with a label, a count and whatever content the parent projects
 * below. With the checkbox shown, the label is handed to it as it is and its changes are passed on
 * through `onChange`; otherwise the label is translated here. The component keeps no ticked state,
 * so the parent has to feed the new value back through `isChecked`.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { flag, flagOr } from '@app/ui/input-transforms';

/** One part of the market: whether it counts, how many vehicles it has, and more of it below. */
@Component({
  selector: 'vehicle-pricing-filter',
  imports: [GridCheckboxComponent, TranslatePipe],
  template: `
    <div class="header">
      @if (showCheckbox()) {
        <grid-checkbox
          [label]="label()"
          [disabled]="disabled()"
          [isChecked]="isChecked()"
          (onChange)="onChange.emit($event)"
        />
      } @else {
        {{ label() | translate }}
      }
      <span>({{ count() }})</span>
    </div>
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
    }

    .header {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      min-height: 24px;
      font-family: var(--font-medium);
    }

    @media (pointer: coarse) {
      .header {
        min-height: 40px;
      }
    }
  `,
})
export class VehiclePricingFilterComponent {
  /**
   * Null or unset leaves the brackets empty, as Angular renders null as no text.
   */
  readonly count = input<number | null>();
  readonly disabled = input(false, { transform: flag });
  readonly label = input.required<string>();
  readonly isChecked = input(false, { transform: flag });
  readonly showCheckbox = input(true, { transform: flagOr(true) });

  readonly onChange = output<boolean>();
}
