import { Component, computed, inject, input } from '@angular/core';
import { zeroPaddingDialogConfig } from '@app/core/common/constants';
import type { GroupDealership } from '@app/core/session/vexa/vexa-api.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { APPRAISAL_STATUSES } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { DealershipChangeService } from './dealership-change.service';

/** Moves the open appraisal to another dealership of the group. */
@Component({
  selector: 'appraisal-dealer-select-modal-trigger',
  imports: [TextButtonComponent, TranslatePipe],
  template: `
    <text-button
      label="common.(change)"
      [subject]="'dealership' | translate"
      [fontSize]="fontSize()"
      [disabled]="!isEnabled()"
      (onClick)="chooseDealership()"
    />
  `,
})
export class AppraisalDealerSelectModalTriggerComponent {
  readonly fontSize = input.required<string>();

  private readonly dialogs = inject(DialogService);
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

  private ask(): Promise<GroupDealership | null | undefined> {
    const load = async () =>
      (await import('./appraisal-dealer-select-modal.component'))
        .AppraisalDealerSelectModalComponent;
    return this.dialogs.open(load, { ...zeroPaddingDialogConfig, disableClose: true });
  }
}
