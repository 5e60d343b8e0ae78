/*
 * Saves the price and the acquired flag of the open appraisal and reports how it went in the
 * actions column. markAsPurchased picks the action type, runs it through CtaRunService and leaves
 * the writing to record, which takes a separate way for prospects. A failure brings the form back
 * with its price, while a success shows the price and the date. As the user may open another
 * appraisal during the wait, the id given at the start is checked before the view is touched.
 */
import { Injectable, inject, signal } from '@angular/core';
import { UNANSWERED, textOfFailure } from '@app/core/session/http/outcome';
import { shortDateDisplay } from '@app/core/utils/dates';
import { dollarDisplay } from '@app/core/utils/numbers';
import { AppraisalConversionService } from '@app/trade/actions/engine/appraisal-conversion.service';
import { AvailableActionsService } from '@app/trade/actions/engine/available-actions.service';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaRunService } from '@app/trade/actions/engine/cta-run.service';
import { CtaType } from '@app/trade/actions/engine/cta-type';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { RecordFieldsService } from '@app/trade/actions/engine/record-fields.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { isProspect } from '@app/vehicle/record/model/rules/kind';

const NOT_SAVED = 'cta.types.MarkAsPurchased.notSaved';

/** The form, and what is shown while its price is being saved. */
const VIEWS: readonly unknown[] = [CtaViewId.MarkAsPurchased, CtaViewId.ActionSyncing];

/** Records that the dealership has bought the vehicle of the open appraisal. */
@Injectable({ providedIn: 'root' })
export class MarkAsPurchasedService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly availableActions = inject(AvailableActionsService);
  private readonly conversion = inject(AppraisalConversionService);
  private readonly ctaLoading = inject(CtaLoadingService);
  private readonly ctaNav = inject(CtaNavService);
  private readonly recordFields = inject(RecordFieldsService);
  private readonly run = inject(CtaRunService);

  /** As entered in the form, which comes back with it when nothing was saved. */
  readonly price = signal<number | null>(null);

  constructor() {
    // Leaving for any other view drops the price. The syncing view is in the list, so a running
    // save does not wipe what was entered.
    this.ctaNav.currentViewId$.subscribe((id) => !VIEWS.includes(id) && this.price.set(null));
  }

  async markAsPurchased(price: number): Promise<void> {
    const { MarkAsPurchased, MarkPurchasedConsumerAcceptsOffer } = CtaType;
    // The same purchase is reported under another type when the action for an accepted consumer
    // offer may run.
    const isOffered = this.availableActions.mayRun(MarkPurchasedConsumerAcceptsOffer.value);
    const type = isOffered ? MarkPurchasedConsumerAcceptsOffer : MarkAsPurchased;
    const priceDisplay = dollarDisplay(price);
    await this.run.once(type, async (id) => {
      this.run.start(type, { priceDisplay });
      const failure = await this.record({ is_acquired: 1, purchase_price: price }, id);
      if (failure) {
        this.run.fail(type, failure, id);
        // The failure is reported under its id in any case, but the form must not open over
        // another appraisal.
        if (this.appraisalStore.isOpen(id)) this.reopen(price);
        return;
      }
      // The column may show something else by now, or be closed.
      this.run.tell('Success', 'cta.types.MarkAsPurchased.success.text', id);
      // What follows reads the store, which would give another vehicle's price if the user had
      // moved on.
      if (!this.appraisalStore.isOpen(id)) return;
      // A colleague may have entered another price at the same moment.
      const paid = dollarDisplay(this.appraisalStore.getAppraisal().purchase_price ?? price);
      const dateDisplay = shortDateDisplay(new Date());
      // Loading is over and has succeeded. The price shown is the stored one; the entered one is
      // used only if the store has none.
      this.ctaLoading.patchLoadingByType(type, false, true, { priceDisplay: paid, dateDisplay });
    });
  }

  private reopen(price: number): void {
    // The view is switched first: the subscription in the constructor would clear a price set
    // earlier if the switch passed through a view outside the list.
    this.ctaNav.setViewById(CtaViewId.MarkAsPurchased);
    this.price.set(price);
  }

  /**
   * Gives null once saved, else the text to show.
   */
  private async record(purchase: Partial<Appraisal>, id: number): Promise<string | null> {
    if (isProspect(this.appraisalStore.getAppraisal())) {
      // A prospect is converted and bought in one step, so the purchase goes along instead of
      // being written afterwards.
      const failure = await this.conversion.startProspect({}, purchase);
      if (!failure && this.appraisalStore.isOpen(id)) this.ctaNav.goToDefaultView();
      // UNANSWERED is passed on as it is, so a missing answer is not reported as a refusal; other
      // failures become NOT_SAVED.
      return failure && failure !== UNANSWERED ? NOT_SAVED : failure;
    }
    const outcome = await this.recordFields.write(id, purchase);
    return outcome.kind === 'taken' ? null : textOfFailure(outcome, NOT_SAVED);
  }
}
