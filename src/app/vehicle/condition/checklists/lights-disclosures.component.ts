/*
 * Connects the `lights` part of the disclosures store to a checklist. The list draws what the
 * store holds, and its events go to handlers inherited from the base class, while `toggle` passes
 * a key on to the category service. No copy of the state is kept here.
 */
import { Component, inject } from '@angular/core';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { LIGHTS_KEYS } from '@app/vehicle/record/model/disclosure-keys';
import { LightsDisclosuresStateService } from '@app/vehicle/record/condition/lights-disclosures-state.service';
import { ChecklistEditorBase } from './checklist-editor.base';
import { ConditionChecklistComponent } from './condition-checklist.component';

/**
 * Built once at module load, one path for each key, so a new entry in `LIGHTS_KEYS` needs an SVG
 * file named after its key.
 */
const ICONS = Object.fromEntries(
  LIGHTS_KEYS.map(({ key }) => [key, `assets/images/warning-lights/${key}.svg`]),
);

/** The warning lights, drawn as they look on a dashboard. */
@Component({
  selector: 'lights-disclosures',
  imports: [ConditionChecklistComponent],
  template: `
    <condition-checklist
      scanSection="lights"
      [state]="state()"
      [icons]="icons"
      [readOnly]="readOnly()"
      (toggled)="toggleAdjustment($event)"
      (valueChanged)="valueChanged($event)"
      (described)="describe($event)"
    />
  `,
})
export class LightsDisclosuresComponent extends ChecklistEditorBase {
  protected readonly category = inject(LightsDisclosuresStateService);

  protected readonly icons = ICONS;
  protected readonly state = inject(DisclosuresStore).selectSignal(({ lights }) => lights);

  protected override toggle(key: string): void {
    this.category.toggleSelected(key);
  }
}
