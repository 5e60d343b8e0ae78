/*
 * Shows the photos of one wheel and lets them be removed. Reading and writing take separate ways:
 * photos come from the disclosures store, while a removal goes to the tires state service.
 */
import { Component, computed, inject, input } from '@angular/core';
import { DisclosuresStore } from '@app/appraisal/condition/disclosures.store';
import { PHOTO_LISTS, type TireImageType } from '@app/appraisal/condition/tires';
import { TiresDisclosuresStateService } from '@app/appraisal/condition/tires-disclosures-state.service';
import { flag } from '@app/ui/input-transforms';
import { PhotoStripComponent } from '../kit/photo-strip.component';

/** The photos of one wheel. They are taken elsewhere. */
@Component({
  selector: 'condition-disclosures-tires-photos',
  imports: [PhotoStripComponent],
  template: `
    <photo-strip
      removeIcon="close"
      [photos]="photos()"
      [readOnly]="readOnly()"
      (removed)="tires.removePhoto($event)"
    />
  `,
})
export class ConditionDisclosuresTiresPhotosComponent {
  readonly readOnly = input(false, { transform: flag });
  readonly type = input.required<TireImageType>();

  protected readonly tires = inject(TiresDisclosuresStateService);
  private readonly state = inject(DisclosuresStore).selectSignal(({ tires }) => tires);
  /**
   * `PHOTO_LISTS` translates the wheel's type into the key of its list in the tires state. Both
   * signals are read here, so a new type or a new state updates the strip.
   */
  protected readonly photos = computed(() => this.state()[PHOTO_LISTS[this.type()]]);
}
