/*
 * Lets the user switch between two ways of recording the condition. The choice makes a round trip:
 * the button's id goes to choose(), from there to the disclosures store, and comes back through
 * the mode signal as the selected value. No copy is kept here, so a change made to the store
 * elsewhere shows up as well.
 */
import { Component, inject, input } from '@angular/core';
import { ToggleButtonsConfig } from '@app/ui/choices/toggle-buttons-config';
import { ToggleButtonsComponent } from '@app/ui/choices/toggle-buttons.component';
import { flag, or } from '@app/ui/input-transforms';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { ConditionDisclosuresMode } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** Whether the condition is recorded item by item or as one grade. */
@Component({
  selector: 'condition-disclosures-mode-toggle',
  imports: [ToggleButtonsComponent],
  template: `
    <toggle-buttons
      [options]="choices"
      [value]="mode()"
      [disabled]="readOnly()"
      [fontSize]="fontSize()"
      [config]="config()"
      (onValueChange)="choose($event)"
    />
  `,
})
export class ConditionDisclosuresModeToggleComponent {
  readonly readOnly = input(false, { transform: flag });
  readonly fontSize = input('12px', { transform: or('12px') });
  readonly config = input(ToggleButtonsConfig.GreyAndWhite, {
    transform: or(ToggleButtonsConfig.GreyAndWhite),
  });

  private readonly disclosuresStore = inject(DisclosuresStore);
  private readonly appraisalStore = inject(AppraisalStore);

  /**
   * The codes become strings to serve as button ids; choose() turns them back with Number(), so an
   * id that is not numeric must not be added.
   */
  protected readonly choices = [
    { id: String(ConditionDisclosuresMode.DETAILED), label: 'detailed' },
    { id: String(ConditionDisclosuresMode.ESTIMATE), label: 'estimate' },
  ];
  protected readonly mode = this.disclosuresStore.selectSignal(({ mode }) => mode.mode);

  protected choose(id: unknown): void {
    const mode = Number(id) as ConditionDisclosuresMode;
    // Both fields change together; otherwise preferredMode would still hold the earlier choice.
    this.disclosuresStore.setPartialModeState({ mode, preferredMode: mode });
    // Asked for after the store has the new mode, so the save follows the change.
    this.appraisalStore.saveAppraisalDebounced();
  }
}
