import { Component, inject } from '@angular/core';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { LIGHTS_KEYS } from '@app/vehicle/record/model/disclosure-keys';
import { LightsDisclosuresStateService } from '@app/vehicle/record/condition/lights-disclosures-state.service';
import { ObdStateService } from '@app/vehicle/scanner/obd-state.service';
import { ChecklistEditorBase } from './checklist-editor.base';
import { ConditionChecklistComponent } from './condition-checklist.component';
import { ObdMessageComponent } from './obd-message.component';

const ICONS = Object.fromEntries(
  LIGHTS_KEYS.map(({ key }) => [key, `assets/images/warning-lights/${key}.svg`]),
);

/** The warning lights, drawn as they look on a dashboard. */
@Component({
  selector: 'lights-disclosures',
  imports: [ConditionChecklistComponent, ObdMessageComponent],
  template: `
    @if (scannedNames().length) {
      <obd-message [items]="scannedNames()" />
    }
    <condition-checklist
      [state]="state()"
      [scanned]="scanned()"
      [icons]="icons"
      [readOnly]="readOnly()"
      (toggled)="toggleAdjustment($event)"
      (valueChanged)="valueChanged($event)"
      (described)="describe($event)"
    />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }
  `,
})
export class LightsDisclosuresComponent extends ChecklistEditorBase {
  protected readonly category = inject(LightsDisclosuresStateService);

  protected readonly icons = ICONS;
  protected readonly state = inject(DisclosuresStore).selectSignal(({ lights }) => lights);
  protected readonly scanned = this.appraisalStore.selectSignal(
    ({ obdAdjustmentsLookup }) => obdAdjustmentsLookup.lights,
  );
  protected readonly scannedNames = inject(ObdStateService).selectSignal(
    ({ lightsTranslations }) => lightsTranslations,
  );

  protected override toggle(key: string): void {
    this.category.toggleSelected(key);
  }
}
