/*
 * Shows a small change button and, on a click, lets the user pick a dealership in a dialog whose
 * code is loaded only then. The choice goes from the dialog through chooseDealership into the
 * appraisal store, which is patched first and then saved with a debounce. Loading and choosing
 * both take time, so the appraisal's id is read before the wait and checked again before anything
 * is written.
 */
import { Component, Injector, computed, inject } from '@angular/core';
import { APPRAISAL_STATUSES } from '@app/appraisal/record/codes';
import { sameId } from '@app/appraisal/record/loose';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import type { GroupDealership } from '@app/session/vexa/vexa-api.service';
import { VexaService } from '@app/session/vexa/vexa.service';
import { zeroPaddingDialogConfig } from '@app/shell/common/constants';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { firstValueFrom } from 'rxjs';
import { AppraisalPageState } from '../page-state';
import { dealershipFields } from './dealership-change';

/** Moves the open appraisal to another dealership of the group. */
@Component({
  selector: 'appraisal-dealer-select-modal-trigger',
  imports: [TextButtonComponent],
  template: `
    <text-button
      label="common.(change)"
      fontSize="10px"
      [disabled]="!isEnabled()"
      (onClick)="chooseDealership()"
    />
  `,
})
export class AppraisalDealerSelectModalTriggerComponent {
  private readonly injector = inject(Injector);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly vexaService = inject(VexaService);
  private readonly page = inject(AppraisalPageState);

  protected readonly isEnabled = computed(() => {
    const appraisal = this.page.appraisal();
    // A missing appraisal or status counts as NONE, so the button is disabled only by another
    // status or by a read-only record.
    const status = appraisal?.status ?? APPRAISAL_STATUSES.NONE;
    return status === APPRAISAL_STATUSES.NONE && !appraisal?.isReadOnly;
  });

  protected async chooseDealership(): Promise<void> {
    const { id } = this.appraisalStore.getAppraisal();
    const dealership = await this.ask();
    // A dialog closed without a choice gives null or undefined, and the dealership the record
    // already has is no change. Neither leads to a save.
    const isOther = !!dealership && !sameId(dealership.id, this.page.appraisal()?.dealerId);
    if (!isOther || !this.appraisalStore.isOpen(id)) return;
    this.appraisalStore.setPartialAppraisal(dealershipFields(dealership, this.vexaService.user));
    this.appraisalStore.saveAppraisalDebounced();
  }

  private async ask(): Promise<GroupDealership | null | undefined> {
    const [{ MatDialog }, { AppraisalDealerSelectModalComponent }] = await Promise.all([
      import('@app/ui/dialogs/dialog-kit'),
      import('./appraisal-dealer-select-modal.component'),
    ]);
    const options = { ...zeroPaddingDialogConfig, disableClose: true };
    const dialog = this.injector.get(MatDialog).open(AppraisalDealerSelectModalComponent, options);
    // The default turns a stream that completes without a value into null, where firstValueFrom
    // would otherwise reject.
    return firstValueFrom(dialog.afterClosed(), { defaultValue: null });
  }
}
