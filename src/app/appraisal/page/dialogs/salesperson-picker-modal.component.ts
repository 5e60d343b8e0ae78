/*
 * Fetches the people who may get the open appraisal when the dialog is created, and assigns it to
 * the one who is clicked. The template goes by two signals: a failure shows its message, a list
 * shows the people, and as long as there is neither, the loader runs. Long lists are cut into
 * parts, so that not all rows and thumbnails are drawn at once.
 */
import { Component, inject, output, signal } from '@angular/core';
import { type AppraisalUser, ReportsService } from '@app/appraisal/reports/reports.service';
import { describeFailure } from '@app/core/session/http/errors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { chunk } from '@app/core/utils/lists';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { UserThumbnailComponent } from '@app/ui/icons/user-thumbnail.component';
import { nameOf } from '@app/vehicle/record/model/rules/builders';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AssignmentService } from '../dealer-info/assignment.service';

/**
 * 120 people become parts of 50, 50 and 20. The first is drawn without waiting to be seen; each
 * other one is held open by an empty box of 51 pixels a person, 20 × 51 = 1020 for the last, so
 * that the scroll height stays about the same when the rows come in. If the height of a row
 * changes, the 51 in the template has to follow.
 */
const ROWS_AT_ONCE = 50;

/** Gives the open appraisal to one of the people who may have it. */
@Component({
  selector: 'salesperson-picker-modal',
  imports: [LoaderComponent, ModalComponent, TranslatePipe, UserThumbnailComponent],
  template: `
    <modal
      title="assignAppraisal"
      padding="16px"
      [isOpen]="true"
      scrollable
      (onClose)="onClose.emit()"
    >
      @if (hasFailed()) {
        <p role="alert">{{ 'salespeopleNotLoaded' | translate }}</p>
      } @else if (salespeople(); as people) {
        <p>{{ 'selectSalesperson' | translate }}</p>
        @for (part of people; track $index) {
          @defer (when $first; on viewport) {
            @for (person of part; track person.id) {
              <button type="button" (click)="salesPersonSelected(person)">
                <user-thumbnail
                  diameter="34px"
                  [name]="person.name ?? null"
                  [email]="person.contact_email ?? null"
                  [image]="person.imageUrl ?? null"
                />
                {{ nameOf(person) }} - ({{ person.dealer_name }})
              </button>
            }
          } @placeholder {
            <div [style.height.px]="part.length * 51"></div>
          }
        }
      } @else {
        <loader text="loadingSalespeople" cover="container" />
      }
    </modal>
  `,
  styleUrl: './receivers.scss',
})
export class SalespersonPickerModalComponent {
  readonly onClose = output();

  protected readonly nameOf = nameOf;

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly dataService = inject(AppraisalDataService);
  private readonly assignment = inject(AssignmentService);

  /** In parts that are drawn when they come into view. */
  protected readonly salespeople = signal<AppraisalUser[][] | null>(null);
  /**
   * Asked before the list in the template. After a failure `salespeople` is still null, and the
   * loader would otherwise run on.
   */
  protected readonly hasFailed = signal(false);

  constructor() {
    // An empty reply is no failure: an array without parts still counts as true in the template,
    // so the prompt appears with no names below it.
    inject(ReportsService)
      .fetchAppraisalUsers(this.appraisalStore.getAppraisal().id ?? '')
      .then((people) => this.salespeople.set(chunk(people, ROWS_AT_ONCE)))
      .catch((error: unknown) => {
        console.error('Failed to fetch appraisal users', describeFailure(error));
        this.hasFailed.set(true);
      });
  }

  protected salesPersonSelected(person: AppraisalUser): void {
    // Not awaited, so the dialog closes at once and the outcome is left to the assignment service.
    void this.assignment.assign(person);
    // Sent once the assignment has been started, not when it is done; listeners can't take it as a
    // confirmation.
    this.dataService.triggerSalesPersonSelected();
    this.onClose.emit();
  }
}
