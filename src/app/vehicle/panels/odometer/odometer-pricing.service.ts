/*
 * Asks the server for the price of a reading and brings the answer to the appraisal it was asked
 * for, even if another one is open by then. Each appraisal has at most one running question in the
 * map, and a new one cancels its predecessor. The two signals describe just the question shown at
 * the moment, so replies for appraisals left behind don't disturb them. When the user's scope
 * ends, all questions are cancelled.
 */
import { Injectable, inject, signal } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { type OdometerAdjustment, VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { tableReading } from '@app/vehicle/record/pricing/table-reading';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { Subscription, finalize } from 'rxjs';

type AppraisalId = number | null | undefined;

/** Asks for what the reading of an appraisal is worth. Only the latest question on each counts. */
@Injectable({ providedIn: 'root' })
export class OdometerPricingService {
  readonly isPricing = signal(false);
  readonly hasFailed = signal(false);

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly odometer = inject(OdometerStateService);
  private readonly vehicleService = inject(VehicleService);
  private readonly vexaService = inject(VexaService);
  /**
   * Running questions by appraisal; end() takes each out again when it completes, fails or is
   * cancelled.
   */
  private readonly questions = new Map<AppraisalId, Subscription>();
  private shownQuestion: Subscription | null = null;

  constructor() {
    inject(UserScope).onEnd(() => {
      // Each cancellation runs end(), which deletes from the map during this loop. A Map allows
      // that without skipping entries.
      for (const question of this.questions.values()) question.unsubscribe();
      this.forget();
    });
  }

  priceReading(): void {
    this.forget();
    const appraisal = this.appraisalStore.getAppraisal();
    const { id } = appraisal;
    // Cancelled before the new question is entered, so that the old one's end() clears its own
    // entry. Without a vehicle guid it stops there, with both signals false.
    this.questions.get(id)?.unsubscribe();
    const gid = this.appraisalStore.getVehicle()?.guid;
    if (!gid) return;

    // Created before the request is subscribed to, because end() compares against it and has to
    // find it even if the reply comes synchronously.
    const question = new Subscription();
    this.questions.set(id, question);
    this.shownQuestion = question;
    this.isPricing.set(true);
    const reading = tableReading(appraisal, this.vexaService.isCanadaUser);
    const reply$ = this.vehicleService
      .getOdometerAdjustment(gid, reading, this.vexaService.user?.profile.region)
      .pipe(finalize(() => this.end(id, question)));
    question.add(
      reply$.subscribe({
        next: (reply) => this.takeAdjustment(id, reply),
        error: (error: unknown) => {
          logError(error);
          // A failure of a question that is no longer shown is logged but doesn't raise the
          // signal.
          if (this.shownQuestion === question) this.hasFailed.set(this.appraisalStore.isOpen(id));
        },
      }),
    );
  }

  /** For another appraisal, whose reading has a price already. */
  forget(): void {
    this.shownQuestion = null;
    this.isPricing.set(false);
    this.hasFailed.set(false);
  }

  /**
   * Runs after a reply or an error and also on cancellation. Both comparisons keep an old question
   * from removing or ending a newer one.
   */
  private end(id: AppraisalId, question: Subscription): void {
    if (this.questions.get(id) === question) this.questions.delete(id);
    if (this.shownQuestion === question) this.isPricing.set(false);
  }

  /** Who types a reading and closes the appraisal at once has it priced all the same. */
  private takeAdjustment(id: AppraisalId, reply: OdometerAdjustment): void {
    if (this.appraisalStore.isOpen(id)) {
      this.odometer.odometerAdjustmentReceived(reply);
      this.appraisalStore.saveAppraisalDebounced();
      return;
    }
    // Without an id there is no appraisal to bring the price to.
    if (!id) return;
    const { adjustment } = reply;
    // The adjustment goes along twice, once by section and once as the appraisal's own field. A
    // reply without desirable gives a lowMileage of 0.
    void this.appraisalStore.adjustAfterLeaving(
      id,
      { odometer: adjustment },
      { odometer_adj: adjustment, lowMileage: reply.desirable ? 1 : 0 },
    );
  }
}
