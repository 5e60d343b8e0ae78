import { Injectable, inject } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { TranslationService } from '@app/core/translation/translation.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { Observable, tap } from 'rxjs';

const WIDTH = '335px';

/** Asks before the first amount of an appraisal that the dealer types in place of the vehicle's. */
@Injectable({ providedIn: 'root' })
export class ConditionDisclosuresService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly confirmService = inject(ConfirmService);
  private readonly translation = inject(TranslationService);

  /** Once confirmed, the appraisal isn't asked about again. */
  confirmOverridePrice(): Observable<boolean | undefined> {
    const { appraisal, pricing } = this.appraisalStore.getState();
    const offerName = pricing.targetTradeTranslationString || 'targetTrade';
    return this.confirmService
      .confirmViaModal({
        disableClose: false,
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
