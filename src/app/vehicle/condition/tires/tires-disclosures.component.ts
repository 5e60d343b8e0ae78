/*
 * Joins the tire state and the appraisal's wheel damage into one entry for each of the four
 * wheels, with its price, its tread choices and its faults. Clicks change nothing here: they go to
 * the tires service or the defect list, and the view follows once the signals it is computed from
 * have changed.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { isWheelDamage } from '@app/vehicle/record/pricing/condition/defects';
import type { TireImageType } from '@app/vehicle/record/pricing/condition/tires';
import { TiresDisclosuresStateService } from '@app/vehicle/record/condition/tires-disclosures-state.service';
import type { DefectRecord } from '@app/vehicle/record/model/appraisal';
import { TireLocation, WheelLocation } from '@app/vehicle/record/model/codes';
import { DamageListComponent } from '../damage/damage-list.component';
import { DefectListService } from '../damage/defect-list.service';
import { AdjustmentItemComponent } from '../parts/adjustment-item.component';
import { ConditionCategoryBase } from '../parts/condition-category.base';
import { ConditionDisclosuresTiresPhotosComponent } from './condition-disclosures-tires-photos.component';

/**
 * One wheel under the different names by which the rest of the code knows it: `position` is the
 * key for prices and tread values, `location` is matched against damage records, and `axle` with
 * `side` names the wheel when a fault is added. They must all mean the same wheel, or a click
 * would change another one than the one shown.
 */
interface Wheel {
  position: TireLocation;
  location: WheelLocation;
  axle: 'Front Wheel' | 'Rear Wheel';
  side: 'left' | 'right';
  imageType: TireImageType;
}

/**
 * `wheels` keeps this order.
 */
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

interface WheelFault {
  fault: string;
  amount: number;
  /** The damage, where the wheel has this fault. */
  record?: DefectRecord;
}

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
export class TiresDisclosuresComponent extends ConditionCategoryBase {
  private readonly tires = inject(TiresDisclosuresStateService);
  private readonly defects = inject(DefectListService);
  protected readonly state = inject(DisclosuresStore).selectSignal(({ tires }) => tires);

  /**
   * Empty while there is no appraisal or it has no defect list, so `faultsOn` can search it
   * without a check.
   */
  protected readonly damages = this.appraisalStore.selectSignal(({ appraisal }) =>
    (appraisal?.defect_list ?? []).filter(isWheelDamage),
  );

  protected readonly wheels = computed(() => {
    const { prices, tiresValues, tireSizeAdjustments } = this.state();
    // The buckets are the same for all wheels, and only `isChosen` differs. If a wheel's value
    // matches no bucket, none is chosen. `faultsOn` reads its signals within this computation, so
    // a change in the defect list brings the wheels up to date too.
    return WHEELS.map((wheel) => ({
      ...wheel,
      price: prices[wheel.position],
      treads: tireSizeAdjustments.map((bucket) => ({
        ...bucket,
        isChosen: tiresValues[wheel.position] === bucket.value,
      })),
      faults: this.faultsOn(wheel),
    }));
  });

  setTireValue(position: TireLocation, isSelected: boolean, value: number): void {
    this.tires.setTireValue(position, isSelected, value);
  }

  /**
   * Works as a switch. A fault that comes with a record is already on the wheel, so its record is
   * removed; without one, the fault is added to the wheel given by axle and side.
   */
  setWheelAdjustment({ fault, record }: WheelFault, { axle, side }: Wheel): void {
    if (record) this.defects.remove(record);
    else this.tires.setWheelAdjustment(fault, axle, side, true);
  }

  private faultsOn({ location }: Wheel): WheelFault[] {
    return this.state().wheelDamageAdjustments.map(({ fault, amount }) => {
      // Both location and fault have to match, so the same fault on another wheel doesn't count.
      // If several records match, the first is used.
      const record = this.damages().find((one) => one.location === location && one.issue === fault);
      // The amount on the record goes before the listed one. With -80 listed and -50 recorded this
      // gives -50; a recorded 0 also stands, because `??` gives way only to null and undefined.
      return { fault, record, amount: record?.amt ?? amount };
    });
  }
}
