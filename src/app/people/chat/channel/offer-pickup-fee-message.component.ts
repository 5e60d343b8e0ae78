/*
 * Decides once, at its start, which pickup notice the assistant gives. If the host knows about the
 * pickup, the notice is built at once; otherwise the appraisal is fetched and its field is used.
 * Until a notice is set, the template draws nothing.
 */
import { Component, OnInit, inject, input, signal } from '@angular/core';
import type { Translatable } from '@app/core/common/translatable';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import { buildPickupFeeMessage } from '@app/vehicle/record/model/rules/messages';
import { SupportBotMessageComponent } from './support-bot-message.component';

/** Tells what the pickup of the vehicle takes from the offer. */
@Component({
  selector: 'offer-pickup-fee-message',
  imports: [SupportBotMessageComponent],
  template: `
    @if (notice(); as notice) {
      <support-bot-message [messageBody]="notice" [loading]="isLoading()" />
    }
  `,
})
export class OfferPickupFeeMessageComponent implements OnInit {
  readonly appraisalId = input<number | string | null>();
  /** Absent when the host doesn't know. */
  readonly hasTransportationPickup = input<boolean | null>();

  private readonly appraisalApi = inject(AppraisalApi);
  private readonly vexaService = inject(VexaService);
  protected readonly notice = signal<Translatable | null>(null);
  protected readonly isLoading = signal(false);

  /**
   * Reads the inputs a single time, so later changes of them have no effect. The test against null
   * lets false count as an answer: only null or undefined leads to a fetch, and without an id
   * nothing happens.
   */
  async ngOnInit(): Promise<void> {
    const appraisalId = this.appraisalId();
    const hasPickup = this.hasTransportationPickup();
    if (hasPickup != null) this.makeNotice(hasPickup);
    else if (appraisalId) await this.readAppraisal(appraisalId);
  }

  private async readAppraisal(appraisalId: number | string): Promise<void> {
    this.isLoading.set(true);
    try {
      const appraisal = await this.appraisalApi.fetchAppraisal(appraisalId);
      this.makeNotice(appraisal?.transportation_pickup);
    } catch {
      // The conversation goes on without the notice.
    }
    // Reached after success and failure alike, since the catch doesn't rethrow.
    this.isLoading.set(false);
  }

  /**
   * Also takes undefined, when the fetched appraisal is absent or lacks the field. The branding
   * may be undefined as well, for instance without a user or a dealer.
   */
  private makeNotice(hasPickup: unknown): void {
    const branding = this.vexaService.user?.profile.dealer?.branding;
    this.notice.set(buildPickupFeeMessage(hasPickup, branding));
  }
}
