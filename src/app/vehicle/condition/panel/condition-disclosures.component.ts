import { Component, inject, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { AftermarketDisclosuresComponent } from '../checklists/aftermarket-disclosures.component';
import { LightsDisclosuresComponent } from '../checklists/lights-disclosures.component';
import { MechanicalDisclosuresComponent } from '../checklists/mechanical-disclosures.component';
import { OtherDisclosuresComponent } from '../checklists/other-disclosures.component';
import { BodyDisclosuresComponent } from '../damage/body-disclosures.component';
import { GlassDisclosuresComponent } from '../damage/glass-disclosures.component';
import { InteriorDisclosuresComponent } from '../damage/interior-disclosures.component';
import { TiresDisclosuresComponent } from '../tires/tires-disclosures.component';

/** The editor of the chosen category. */
@Component({
  selector: 'condition-disclosures',
  imports: [
    AftermarketDisclosuresComponent,
    BodyDisclosuresComponent,
    GlassDisclosuresComponent,
    InteriorDisclosuresComponent,
    LightsDisclosuresComponent,
    MechanicalDisclosuresComponent,
    OtherDisclosuresComponent,
    TiresDisclosuresComponent,
  ],
  template: `
    @switch (selectedPanel()) {
      @case ('lights') {
        <lights-disclosures [readOnly]="readOnly()" />
      }
      @case ('mechanical') {
        <mechanical-disclosures [readOnly]="readOnly()" />
      }
      @case ('other') {
        <other-disclosures [readOnly]="readOnly()" />
      }
      @case ('body') {
        <body-disclosures [readOnly]="readOnly()" />
      }
      @case ('glass') {
        <glass-disclosures [readOnly]="readOnly()" />
      }
      @case ('interior') {
        <interior-disclosures [readOnly]="readOnly()" />
      }
      @case ('tires') {
        <tires-disclosures [readOnly]="readOnly()" />
      }
      @case ('aftermarket') {
        <aftermarket-disclosures [readOnly]="readOnly()" />
      }
    }
  `,
})
export class ConditionDisclosuresComponent {
  readonly readOnly = input(false, { transform: flag });

  protected readonly selectedPanel = inject(DisclosuresStore).selectSignal(
    (state) => state.selectedPanel,
  );
}
