/*
 * Shows the photos that the disclosures store holds for one tire, and hands a removal to the tires
 * service. The component keeps no copy of the list, so a removed photo goes from view only when
 * the store changes.
 */
import { Component, computed, inject, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { PHOTO_LISTS, type TireImageType } from '@app/vehicle/record/pricing/condition/tires';
import { TiresDisclosuresStateService } from '@app/vehicle/record/condition/tires-disclosures-state.service';
import { PhotoStripComponent } from '../parts/photo-strip.component';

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
   * `PHOTO_LISTS` gives the name of the list that belongs to the tire type. The result follows
   * both a new type and a change in the store.
   */
  protected readonly photos = computed(() => this.state()[PHOTO_LISTS[this.type()]]);
}
