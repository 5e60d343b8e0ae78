import { Component, inject, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { isPainted } from '@app/ui/is-painted';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { AftermarketDisclosuresComponent } from '../checklists/aftermarket-disclosures.component';
import { LightsDisclosuresComponent } from '../checklists/lights-disclosures.component';
import { MechanicalDisclosuresComponent } from '../checklists/mechanical-disclosures.component';
import { OtherDisclosuresComponent } from '../checklists/other-disclosures.component';
import { BodyDisclosuresComponent } from '../damage/body-disclosures.component';
import { GlassDisclosuresComponent } from '../damage/glass-disclosures.component';
import { InteriorDisclosuresComponent } from '../damage/interior-disclosures.component';
import { TiresDisclosuresComponent } from '../tires/tires-disclosures.component';
import { ConditionDisclosuresMenuComponent } from './condition-disclosures-menu.component';

/** The categories, and the editor of the chosen one. */
@Component({
  selector: 'condition-disclosures',
  imports: [
    AftermarketDisclosuresComponent,
    BodyDisclosuresComponent,
    ConditionDisclosuresMenuComponent,
    GlassDisclosuresComponent,
    InteriorDisclosuresComponent,
    LightsDisclosuresComponent,
    MechanicalDisclosuresComponent,
    OtherDisclosuresComponent,
    TiresDisclosuresComponent,
  ],
  template: `
    @if (isPressAnswered()) {
      <condition-disclosures-menu />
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
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ConditionDisclosuresComponent {
  readonly readOnly = input(false, { transform: flag });

  /** All of this stands last, and takes a phone a while. */
  protected readonly isPressAnswered = isPainted();
  protected readonly selectedPanel = inject(DisclosuresStore).selectSignal(
    (state) => state.selectedPanel,
  );
}
