/*
 * Turns the state of a VIN lookup, which the parent passes in, into what can be offered for that
 * VIN. It makes no request itself: the appraisals, the trims and the progress of the lookup come
 * in as inputs, while a chosen trim and a wish to scan go back out as outputs.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';
import type { AppraisalListRow } from '@app/vehicle/record/api/appraisal-list-row';
import type { VehicleTrim } from '@app/vehicle/record/model/vehicle';
import { AppraisalCardComponent } from '../card/appraisal-card.component';
import { isAttributionMissing } from '../dialog/attribution-gate';
import { CreateFailedComponent } from '../dialog/create-failed.component';
import { NewAppraisalTrimChoiceComponent } from './new-appraisal-trim-choice.component';

/** What can be done with the VIN that was looked up, or the way to a first one. */
@Component({
  selector: 'vin-results',
  imports: [
    AppraisalCardComponent,
    BrontIconComponent,
    CreateFailedComponent,
    NewAppraisalTrimChoiceComponent,
    TranslatePipe,
  ],
  templateUrl: './vin-results.component.html',
  styleUrl: './vin-results.component.scss',
})
export class VinResultsComponent {
  /**
   * Null means that nothing is known yet. It has to stay apart from false, since hasAnswer
   * compares strictly and takes null for no answer.
   */
  readonly vinLookupInProcess = input<boolean | null>(null);
  readonly vinValid = input<boolean | null>(null);
  readonly appraisalsWithVin = input([], { transform: or<readonly AppraisalListRow[]>([]) });
  readonly vehicleTrims = input([], { transform: or<readonly VehicleTrim[]>([]) });
  readonly vinScannerAvailable = input(false, { transform: flag });
  readonly vinValue = input<string | null>();

  readonly vehicleClicked = output<VehicleTrim>();
  readonly vinScanTriggered = output();

  protected readonly isLocked = isAttributionMissing();
  /** The lists belong to the VIN that was looked up, not to what is typed over it. */
  protected readonly hasAnswer = computed(
    () => this.vinValid() === true && this.vinLookupInProcess() === false,
  );
  /**
   * Here a lookup state of null counts as not running. At the start, with null for the lookup and
   * no value, scanning is possible as soon as a scanner is there; one typed character ends it.
   */
  protected readonly canScan = computed(
    () => this.vinScannerAvailable() && !this.vinValue() && !this.vinLookupInProcess(),
  );
}
