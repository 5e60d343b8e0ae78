/*
 * Shows a small "change" button that moves the open appraisal to another dealership of the group.
 * A press notes the appraisal's id, opens the selection dialog and waits for its answer. A chosen
 * dealership goes with that id to AssignmentService, which does the checking and storing and
 * reports the result.
 */
import { Component, inject, input } from '@angular/core';
import { zeroPaddingDialogConfig } from '@app/core/common/constants';
import type { GroupDealership } from '@app/core/session/vexa/vexa-api.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { AvailableActionsService } from '@app/trade/actions/engine/available-actions.service';
import { PageAction } from '@app/trade/actions/engine/page-actions';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AssignmentService } from './assignment.service';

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
  private readonly assignment = inject(AssignmentService);

  protected readonly isEnabled = inject(AvailableActionsService).allows(
    PageAction.ChangeDealership,
  );

  /**
   * The id is read before the dialog opens, because another appraisal may be open by the time the
   * user has chosen. With the old id, moveTo can notice that and stop.
   */
  protected async chooseDealership(): Promise<void> {
    const { id } = this.appraisalStore.getAppraisal();
    const dealership = await this.ask();
    // Both null and undefined mean that nothing was chosen, and the appraisal then stays as it is.
    if (dealership) await this.assignment.moveTo(dealership, id);
  }

  private ask(): Promise<GroupDealership | null | undefined> {
    // The dialog's component comes through a dynamic import, so its code isn't loaded together
    // with this button.
    const load = async () =>
      (await import('./appraisal-dealer-select-modal.component'))
        .AppraisalDealerSelectModalComponent;
    return this.dialogs.open(load, zeroPaddingDialogConfig);
  }
}
