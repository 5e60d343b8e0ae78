/*
 * Sends the vehicle's guid, the odometer reading and the user's region to the vehicle service,
 * hands the reply to the odometer state and saves the appraisal. One subscription is kept at a
 * time; a new question, forget or the end of the user's scope cancels it. The two signals tell
 * whether a question is running and whether the last one failed.
 */
import { Injectable, inject, signal } from '@angular/core';
import { OdometerStateService } from '@app/appraisal/sections/odometer-state.service';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { logError } from '@app/session/http/errors';
import { VehicleService } from '@app/session/tolvan/vehicle.service';
import { VexaService } from '@app/session/vexa/vexa.service';
import { UserScope } from '@app/shell/state/user-scope';
import { milesToKilometers, round } from '@app/shell/utils/numbers';
import { Subscription, finalize } from 'rxjs';

/** Asks for what the reading of the open appraisal is worth. Only the latest question counts. */
@Injectable({ providedIn: 'root' })
export class OdometerPricingService {
  readonly isPricing = signal(false);
  readonly hasFailed = signal(false);

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly odometer = inject(OdometerStateService);
  private readonly vehicleService = inject(VehicleService);
  private readonly vexaService = inject(VexaService);
  /**
   * Starts as the empty subscription, so forget can unsubscribe before anything was asked.
   */
  private question = Subscription.EMPTY;

  constructor() {
    inject(UserScope).onEnd(() => this.forget());
  }

  priceReading(): void {
    // Has to come before isPricing is set: cancelling a running question triggers its finalize,
    // which would otherwise switch the new question's flag off.
    this.forget();
    const { id } = this.appraisalStore.getAppraisal();
    const gid = this.appraisalStore.getVehicle()?.guid;
    // Without a guid nothing is asked, but an earlier question is cancelled and its failure
    // cleared all the same.
    if (!gid) return;

    this.isPricing.set(true);
    this.question = this.vehicleService
      .getOdometerAdjustment(gid, this.reading, this.vexaService.user?.profile.region)
      .pipe(
        this.appraisalStore.whileOpen(id),
        finalize(() => this.isPricing.set(false)),
      )
      .subscribe({
        next: (reply) => {
          this.odometer.odometerAdjustmentReceived(reply);
          this.appraisalStore.saveAppraisalDebounced();
        },
        // The adjustment received earlier stays in place; only the flag tells of the failure.
        error: (error: unknown) => {
          logError(error);
          this.hasFailed.set(true);
        },
      });
  }

  /** For another appraisal, whose reading has a price already. */
  forget(): void {
    this.question.unsubscribe();
    this.hasFailed.set(false);
  }

  /** In the unit of the vehicle's tables, which is the country's. */
  private get reading(): number {
    const { odometer, is_miles } = this.appraisalStore.getAppraisal();
    const value = odometer ?? 0;
    // Only miles entered by a Canadian user are converted: 10,000 miles are sent as about 16,093
    // kilometers. A missing reading counts as 0.
    return is_miles && this.vexaService.isCanadaUser ? round(milesToKilometers(value)) : value;
  }
}
