/*
 * Lists the dealerships of the group as buttons and closes with the one pressed. Loading starts as
 * the dialog is created, and two signals tell the template what to show: an alert after a failure,
 * the list once it is there, and a spinner until then. Nothing is stored here; whoever opened the
 * dialog acts on its result.
 */
import { Component, inject, signal } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { describeFailure } from '@app/core/session/http/errors';
import type { GroupDealership } from '@app/core/session/vexa/vexa-api.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { AvatarComponent } from '@app/ui/icons/avatar.component';
import { AssignmentService } from './assignment.service';

/** Asks for a dealership of the group. Closes with it, or with null. */
@Component({
  selector: 'appraisal-dealer-select-modal',
  imports: [AvatarComponent, ModalContainerComponent, SimpleSpinnerComponent, TranslatePipe],
  template: `
    <modal-container
      titleText="assignAppraisal"
      description="appraisalDealerSelectModal.description"
      [hasConfirmButton]="false"
      (onClose)="dialog.close(null)"
    >
      @if (hasFailed()) {
        <p role="alert">{{ 'appraisalDealerSelectModal.notLoaded' | translate }}</p>
      } @else if (dealerships(); as list) {
        @for (dealership of list; track dealership.id) {
          <button type="button" (click)="dialog.close(dealership)">
            <avatar diameter="34px" [imgUrl]="dealership.profile_picture_url" />
            {{ dealership.name }}
          </button>
        }
      } @else {
        <simple-spinner />
      }
    </modal-container>
  `,
  styleUrl: '../dialogs/receivers.scss',
})
export class AppraisalDealerSelectModalComponent {
  protected readonly dialog =
    inject<MatDialogRef<AppraisalDealerSelectModalComponent, GroupDealership | null>>(MatDialogRef);
  /**
   * Null means still loading. An empty array is truthy in the template, so a group without
   * dealerships ends the spinner and shows no buttons.
   */
  protected readonly dealerships = signal<GroupDealership[] | null>(null);
  protected readonly hasFailed = signal(false);

  constructor() {
    // inject needs the constructor's injection context, so it is called here at once and not in a
    // later callback. The promise isn't awaited, and the dialog appears while it is pending.
    inject(AssignmentService)
      .fetchDealerships()
      .then((list) => this.dealerships.set(list))
      .catch((error: unknown) => {
        console.error('Error fetching group dealers', describeFailure(error));
        // The template tests this before the list. Without it the spinner would turn for good, as
        // dealerships stays null.
        this.hasFailed.set(true);
      });
  }
}
