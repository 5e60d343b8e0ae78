/*
 * Looks up a control by name in the enclosing form and draws it as a row: the box, a clickable
 * label, and below it an optional description and list of adjustments. The control goes to the
 * inner box, which does the writing; the label calls that same box's toggle(), so both ways of
 * clicking take one path. While no control is found, the row stays empty.
 */
import { Component, computed, inject, input } from '@angular/core';
import { ControlContainer, FormControl } from '@angular/forms';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { OptionLabelComponent } from '@app/ui/inputs/option-label.component';
import type { DisclosuresTotals } from '@app/vehicle/record/pricing/condition/disclosures-state';
import { valueAccessorProvider } from '../base/form-utils';
import { BaseFormControlCheckboxDirective } from '../inputs/checkbox-base';
import { AdjustmentsListComponent } from './adjustments-list.component';
import { InventoryCheckboxComponent } from './inventory-checkbox.component';

/** A fact about the vehicle that the user confirms with a tick. */
@Component({
  selector: 'inventory-checkbox-form-control',
  imports: [
    AdjustmentsListComponent,
    InventoryCheckboxComponent,
    OptionLabelComponent,
    TranslatePipe,
  ],
  template: `
    @if (control(); as found) {
      <div class="box" [class.beside-field]="displayDescriptionInDisabledField()">
        <inventory-checkbox
          #box
          [aria-label]="(label() | translate) + ' ' + (description() ?? '')"
          [formControl]="found"
          [disabled]="disabled()"
          [submitAttempted]="submitAttempted()"
        />
      </div>
      <div class="content">
        <option-label [label]="label()" [disabled]="isDisabled" (onClick)="box.toggle()" />
        @if (description(); as text) {
          @if (displayDescriptionInDisabledField()) {
            <input disabled [attr.aria-label]="label() | translate" [value]="text" />
          } @else {
            <div class="description" [class.uppercase]="uppercaseDescription()">{{ text }}</div>
          }
        }
        @if (adjustmentTotals(); as totals) {
          <adjustments-list totalHidden [adjustmentTotals]="totals" />
        }
      </div>
    }
  `,
  styleUrl: './inventory-checkbox-form-control.component.scss',
  host: {
    '[class.is-selected]': 'isTicked()',
    '[class.disabled]': 'isDisabled',
  },
  providers: [valueAccessorProvider(() => InventoryCheckboxFormControlComponent)],
})
export class InventoryCheckboxFormControlComponent extends BaseFormControlCheckboxDirective {
  readonly formControlName = input<string | null>();
  readonly description = input<string | null>();
  readonly uppercaseDescription = input(false, { transform: flag });
  readonly displayDescriptionInDisabledField = input(false, { transform: flag });
  readonly adjustmentTotals = input<DisclosuresTotals | null>();

  /**
   * Optional, so that outside a form this is null instead of an injection error, and the template
   * draws nothing.
   */
  private readonly form = inject(ControlContainer, { optional: true });

  protected readonly control = computed(() => this.resolveControl());
  /**
   * Number() lets true, 1 and '1' all count as ticked, while null and false become 0 and leave the
   * row unselected.
   */
  protected readonly isTicked = computed(() => Number(this.controlState().value) === 1);

  /**
   * Both the template and the inherited state go by the control found here.
   */
  protected override resolveControl(): FormControl | null {
    const control = this.form?.control?.get(this.formControlName() ?? '');
    // A name can also lead to a nested group or an array; [formControl] can't bind those, so they
    // count as not found.
    return control instanceof FormControl ? control : null;
  }
}
