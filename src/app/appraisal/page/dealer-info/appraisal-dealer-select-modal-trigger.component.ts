import { Component, Injector, computed, inject } from '@angular/core';
import { zeroPaddingDialogConfig } from '@app/core/common/constants';
import type { GroupDealership } from '@app/core/session/vexa/vexa-api.service';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { APPRAISAL_STATUSES } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { firstValueFrom } from 'rxjs';
import { DealershipChangeService } from './dealership-change.service';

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
  private readonly dealershipChange = inject(DealershipChangeService);
  private readonly page = inject(AppraisalPageState);

  protected readonly isEnabled = computed(() => {
    const appraisal = this.page.appraisal();
    const status = appraisal?.status ?? APPRAISAL_STATUSES.NONE;
    return status === APPRAISAL_STATUSES.NONE && !appraisal?.isReadOnly;
  });

  protected async chooseDealership(): Promise<void> {
    const { id } = this.appraisalStore.getAppraisal();
    const dealership = await this.ask();
    if (dealership) this.dealershipChange.move(id, dealership);
  }

  private async ask(): Promise<GroupDealership | null | undefined> {
    const [{ MatDialog }, { AppraisalDealerSelectModalComponent }] = await Promise.all([
      import('@app/ui/dialogs/dialog-kit'),
      import('./appraisal-dealer-select-modal.component'),
    ]);
    const options = { ...zeroPaddingDialogConfig, disableClose: true };
    const dialog = this.injector.get(MatDialog).open(AppraisalDealerSelectModalComponent, options);
    return firstValueFrom(dialog.afterClosed(), { defaultValue: null });
  }
}
