import { DOCUMENT, Injectable, Injector, afterNextRender, inject } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { TranslationService } from '@app/core/translation/translation.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { Observable, finalize, tap } from 'rxjs';

const WIDTH = '335px';

/** Amounts that the dealer types in place of the vehicle's: before the first one there is a question. */
@Injectable({ providedIn: 'root' })
export class ConditionDisclosuresService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly confirmService = inject(ConfirmService);
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  private readonly translation = inject(TranslationService);

  /** Of the question that stands, if any. */
  answered = Promise.resolve();

  /** `change` takes the amount, whatever became of its field until the question was answered. */
  overridePrice(change: () => void): void {
    const { id, hasManualDisclosureAdjustment } = this.appraisalStore.getAppraisal();
    if (hasManualDisclosureAdjustment) return change();
    const focused = this.document.activeElement;
    const former = this.answered;
    this.answered = new Promise<void>((resolve) => {
      const answer$ = this.confirmOverridePrice().pipe(finalize(resolve));
      answer$.subscribe((isConfirmed) => {
        if (isConfirmed && this.appraisalStore.isOpen(id)) change();
        // A field with the focus keeps its text: it gets the focus back when it shows the amount.
        const giveBack = () => focused instanceof HTMLElement && focused.focus();
        afterNextRender(giveBack, { injector: this.injector });
      });
    }).then(() => former);
  }

  /** Once confirmed, the appraisal isn't asked about again. */
  confirmOverridePrice(): Observable<boolean | undefined> {
    const { appraisal, pricing } = this.appraisalStore.getState();
    const offerName = pricing.targetTradeTranslationString || 'targetTrade';
    return this.confirmService
      .confirmViaModal({
        disableClose: false,
        // A field that was left doesn't want it back: the one after it does.
        restoreFocus: this.document.activeElement === this.document.body,
        minWidth: WIDTH,
        maxWidth: WIDTH,
        data: {
          title: 'areYouSure',
          description: new Translatable('conditionAdjustmentOverride', {
            targetTradeTranslationString: this.translation.translate(offerName),
          }),
          hasConfirmButton: true,
          hasCancelButton: true,
          confirmLabel: 'yes',
          cancelLabel: 'no',
          buttonMinWidth: '50%',
        },
      })
      .pipe(
        tap((isConfirmed) => {
          if (!isConfirmed || !this.appraisalStore.isOpen(appraisal?.id)) return;
          this.appraisalStore.setPartialAppraisal({ hasManualDisclosureAdjustment: 1 });
        }),
      );
  }
}
