/*
 * Shows the `other` part of the disclosures store as a checklist and sends the list's events to
 * inherited handlers. It sets no `scanSection`, which the lights and mechanical lists do.
 */
import { Component, inject } from '@angular/core';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { OtherDisclosuresStateService } from '@app/vehicle/record/condition/other-disclosures-state.service';
import { ChecklistEditorBase } from './checklist-editor.base';
import { ConditionChecklistComponent } from './condition-checklist.component';

/** The vehicle's past, and damage that is not of one part. */
@Component({
  selector: 'other-disclosures',
  imports: [ConditionChecklistComponent],
  template: `
    <condition-checklist
      [state]="state()"
      [readOnly]="readOnly()"
      (toggled)="toggleAdjustment($event)"
      (valueChanged)="valueChanged($event)"
      (described)="describe($event)"
    />
  `,
})
export class OtherDisclosuresComponent extends ChecklistEditorBase {
  protected readonly category = inject(OtherDisclosuresStateService);

  protected readonly state = inject(DisclosuresStore).selectSignal(({ other }) => other);

  /**
   * The key goes to `toggleKey` here, where the lights and mechanical editors call
   * `toggleSelected` on their services.
   */
  protected override toggle(key: string): void {
    this.category.toggleKey(key);
  }
}
