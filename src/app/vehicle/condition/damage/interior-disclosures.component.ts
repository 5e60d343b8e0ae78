/*
 * Sets up the shared damage selection for the interior and keeps it in step with the trim. When a
 * trim change is complete, the new valuation decides whether the selected panel can stay, and the
 * damage list is then told to refresh.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  calculateInteriorDamageTotal,
  getInteriorDamages,
} from '@app/vehicle/record/pricing/condition/defects';
import { DefectType } from '@app/vehicle/record/model/codes';
import { isZero } from '@app/vehicle/record/model/loose';
import type { VehicleValuation } from '@app/vehicle/record/model/vehicle';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { THIRD_ROW_SEAT } from '../graphics/interior-drawings';
import { DamageType } from './damage';
import { damageSelectionParts } from './damage-selection-parts';
import { DamageSelectionBase } from './damage-selection.base';

@Component({
  selector: 'interior-disclosures',
  imports: [damageSelectionParts],
  templateUrl: './damage-selection.html',
  styleUrl: './damage-selection.scss',
})
export class InteriorDisclosuresComponent extends DamageSelectionBase {
  protected readonly defect_type = DefectType.Int;
  protected readonly damage_type: DamageType = DamageType.Interior;
  protected readonly imageType = 'interiorDamage';
  protected readonly getDamagesFn = getInteriorDamages;
  protected readonly calculateDamagesFn = calculateInteriorDamageTotal;

  constructor() {
    super();
    // Subscribed in the constructor because takeUntilDestroyed() without an argument needs an
    // injection context; it ends the subscription together with the component.
    inject(AppraisalDataService)
      .trimChangeComplete.pipe(takeUntilDestroyed())
      .subscribe((vehicle) => this.followTrim(vehicle));
  }

  private followTrim({ hasThirdRowSeat }: VehicleValuation): void {
    // Only the third row seat depends on the trim here. Any other selected panel stays selected.
    if (this.selectedPanel()?.id === THIRD_ROW_SEAT && isZero(hasThirdRowSeat)) {
      this.selectedPanel.set(null);
    }
    // Runs even if the selection did not change, because the vehicle behind the damages did.
    this.damageListChanged();
  }
}
