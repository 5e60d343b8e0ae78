import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';
import { flag } from '@app/ui/input-transforms';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import type { TireImageType } from '@app/vehicle/record/condition/tires';
import { TiresDisclosuresStateService } from '@app/vehicle/record/condition/tires-disclosures-state.service';
import type { DefectRecord } from '@app/vehicle/record/model/appraisal';
import { TireLocation, WheelLocation } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { DamageListComponent } from '../damage/damage-list.component';
import { AdjustmentItemComponent } from '../parts/adjustment-item.component';
import { ConditionDisclosuresTiresPhotosComponent } from './condition-disclosures-tires-photos.component';

interface Wheel {
  position: TireLocation;
  location: WheelLocation;
  axle: 'Front Wheel' | 'Rear Wheel';
  side: 'left' | 'right';
  imageType: TireImageType;
}

const WHEELS: readonly Wheel[] = [
  {
    position: TireLocation.FRONT_LEFT,
    location: WheelLocation.Front_Left,
    axle: 'Front Wheel',
    side: 'left',
    imageType: 'frontLeftTire',
  },
  {
    position: TireLocation.FRONT_RIGHT,
    location: WheelLocation.Front_Right,
    axle: 'Front Wheel',
    side: 'right',
    imageType: 'frontRightTire',
  },
  {
    position: TireLocation.REAR_LEFT,
    location: WheelLocation.Rear_Left,
    axle: 'Rear Wheel',
    side: 'left',
    imageType: 'rearLeftTire',
  },
  {
    position: TireLocation.REAR_RIGHT,
    location: WheelLocation.Rear_Right,
    axle: 'Rear Wheel',
    side: 'right',
    imageType: 'rearRightTire',
  },
];

/** Tread and damage of each wheel. */
@Component({
  selector: 'tires-disclosures',
  imports: [
    AdjustmentItemComponent,
    ConditionDisclosuresTiresPhotosComponent,
    DamageListComponent,
    FormattedPriceComponent,
    TranslatePipe,
  ],
  templateUrl: './tires-disclosures.component.html',
  styleUrl: './tires-disclosures.component.scss',
})
export class TiresDisclosuresComponent {
  readonly readOnly = input(false, { transform: flag });

  private readonly tires = inject(TiresDisclosuresStateService);
  private readonly appraisalStore = inject(AppraisalStore);
  protected readonly state = inject(DisclosuresStore).selectSignal(({ tires }) => tires);

  protected readonly wheels = computed(() => {
    const { prices, tiresValues, tireSizeAdjustments, wheelDamageAdjustments } = this.state();
    return WHEELS.map((wheel) => ({
      ...wheel,
      price: prices[wheel.position],
      treads: tireSizeAdjustments.map((bucket) => ({
        ...bucket,
        isChosen: tiresValues[wheel.position] === bucket.value,
      })),
      faults: wheelDamageAdjustments.map(({ fault }) => ({
        fault,
        isRecorded: this.tires.hasWheelDefect(wheel.location, fault),
        amount: this.tires.getWheelDamageAmount(wheel.location, fault),
      })),
    }));
  });

  setTireValue(position: TireLocation, isSelected: boolean, value: number): void {
    this.tires.setTireValue(position, isSelected, value);
    this.appraisalStore.saveAppraisalDebounced();
  }

  setWheelAdjustment(fault: string, { axle, side }: Wheel, isSelected: boolean): void {
    this.tires.setWheelAdjustment(fault, axle, side, isSelected);
    this.appraisalStore.saveAppraisalDebounced();
  }

  /** The record itself was changed or is gone from the appraisal already. */
  damageListChanged(defect: DefectRecord): void {
    this.tires.updateWheelAdjustment(defect);
    this.appraisalStore.saveAppraisalDebounced();
  }
}
