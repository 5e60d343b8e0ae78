/*
 * Loads the disclosures stored for the open appraisal into a draft, lets the user change them, and
 * stores the whole record again. Edits reach the draft through `answer`, `tell` and
 * `disclosuresRequiredChanged`, the first and last of which use the helpers from the questions so
 * that details follow their answers. Saving reads the stored record once more, combines it with
 * the draft's changes and sends the result. The dialog closes itself after a save that was taken,
 * after a failed load, or when the user cancels and accepts the loss of unsaved edits.
 */
import { Component, ElementRef, computed, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { textOfFailure } from '@app/core/session/http/outcome';
import { hasTaken } from '@app/core/utils/changes-since';
import { mergeDefaults } from '@app/core/utils/records';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { RoundButtonComponent } from '@app/ui/buttons/round-button.component';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { FormDraft } from '@app/ui/forms/base/unsent-fields';
import { NotificationOutletComponent } from '@app/ui/notifications/notification-outlet.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalService } from '@app/vehicle/record/api/appraisal.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { firstValueFrom, map, of, switchMap, tap } from 'rxjs';
import { MvdaDetailComponent } from './mvda-detail.component';
import { MvdaDisclosuresQuestionComponent } from './mvda-disclosures-question.component';
import {
  type Answer,
  type Detail,
  type MvdaData,
  QUESTIONS,
  type Question,
  withAllAnswers,
  withAnswer,
} from './questions';

/** What a Canadian seller has to disclose about a vehicle. */
@Component({
  selector: 'mvda-disclosures-modal',
  imports: [
    FormsModule,
    LoaderComponent,
    ModalComponent,
    MvdaDetailComponent,
    MvdaDisclosuresQuestionComponent,
    NotificationOutletComponent,
    RoundButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './mvda-disclosures-modal.component.html',
  styleUrl: './mvda-disclosures-modal.component.scss',
})
export class MvdaDisclosuresModalComponent {
  readonly onClose = output();

  private readonly appraisalService = inject(AppraisalService);
  private readonly changes = inject(ChangeSender);
  private readonly confirmService = inject(ConfirmService);
  private readonly notificationService = inject(NotificationService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Read once, when the dialog is created. Loading, saving and reading back all use this id, even
   * if the store moves to another appraisal meanwhile.
   */
  private readonly appraisalId = inject(AppraisalStore).getAppraisal().id ?? 0;

  protected readonly questions = QUESTIONS;
  protected readonly readOnly = inject(AppraisalReadOnlyService).isReadOnly;
  /**
   * Turns false only once the draft has been opened. After a failed load it stays true, since the
   * dialog closes instead.
   */
  protected readonly loading = signal(true);
  protected readonly saving = signal(false);
  private readonly draft = new FormDraft<MvdaData>({});
  protected readonly data = this.draft.value;
  /**
   * The questions open up only after a yes to the first one: both 0 and null keep them disabled.
   */
  protected readonly questionsDisabled = computed(
    () => this.readOnly() || this.data().is_mvda_report !== 1,
  );

  constructor() {
    asksWhileUnsaved({ isPending: this.draft.hasChanges, isSaving: this.saving });
    this.appraisalService
      .getAppraisalMvda<MvdaData>(this.appraisalId)
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: ({ status, data }) => {
          // Without a stored record the draft starts with null for the first question and for all
          // the others, details included, so the fields are there from the start, though
          // unanswered.
          this.draft.open(
            status === 0 && data ? data : withAllAnswers({ is_mvda_report: null }, null),
          );
          this.loading.set(false);
        },
        // Without knowing what is stored, saving could overwrite it.
        error: () => {
          this.notificationService.showErrorMessageOnAppraisal('mvdaLoadFailed');
          this.close();
        },
      });
  }

  protected close(): void {
    this.onClose.emit();
  }

  protected async cancel(): Promise<void> {
    const description = 'leavingPageWillCancelAction';
    // With nothing changed, `of(true)` stands in for the user's consent, so both cases can be
    // awaited in the same way and the dialog closes without a question.
    const mayLose$ = this.draft.hasChanges()
      ? this.confirmService.doBasicYesNoConfirm({ description })
      : of(true);
    if (await firstValueFrom(mayLose$)) this.close();
  }

  /** Only "no to all" answers the others. */
  protected disclosuresRequiredChanged(answer: Answer): void {
    const changed = { ...this.data(), is_mvda_report: answer };
    // A 0 here sets all twenty questions to 0 and their details to null. The first answer itself
    // survives this, because `is_mvda_report` is not among the questions. After 1 or null the
    // other answers stay as they were.
    this.draft.set(answer === 0 ? withAllAnswers(changed, 0) : changed);
  }

  protected answerOf(question: Question): Answer {
    // A field that the record lacks counts as not answered. The cast checks nothing, as the
    // record's values are untyped.
    return (this.data()[question.field] ?? null) as Answer;
  }

  protected answer(question: Question, answer: Answer): void {
    // Goes through `withAnswer` even for a yes, so a new answer also clears the question's detail
    // and its follow-up.
    this.draft.set(withAnswer(this.data(), question, answer));
  }

  protected tell({ field }: Detail, value: string | number | null): void {
    // Takes the field name from the detail, so one method serves all kinds of detail.
    this.draft.set({ [field]: value });
  }

  /** Closes when the answers are safe. */
  protected async saveAndClose(): Promise<void> {
    // `saving` is set before the first `await`, so a second click during a save ends here and
    // sends nothing.
    if (this.readOnly() || this.saving()) return;
    this.saving.set(true);
    // Fixed before sending, so that the write and the check afterwards speak of the same changes.
    const changes = this.draft.changes();
    // Stands in for the stored record when the back end returns no data.
    const { before } = this.draft.entered();
    // Used twice: `send` takes from it the record to combine with the changes, and `readBack`
    // looks in it for those changes.
    const stored$ = this.appraisalService.getAppraisalMvda<MvdaData>(this.appraisalId);
    // Within `send` the order matters: the fresh record has to arrive before the whole one is
    // written, or fields that this user didn't touch would go back as they were when the dialog
    // opened. Whether the read gave status 0 is passed along with the record. A reply that refuses
    // the write is turned into an error at the end.
    const outcome = await this.changes.send({
      // The back end takes whole records only, and somebody else may have answered meanwhile.
      send: () =>
        stored$.pipe(
          switchMap(({ status, data }) =>
            this.appraisalService.saveMvdaData(
              this.appraisalId,
              mergeDefaults({}, data ?? before, changes),
              status === 0,
            ),
          ),
          tap(throwRefusal),
        ),
      // Gives the record only if it already holds the changes, and null if it doesn't or if there
      // is no record.
      readBack: () =>
        stored$.pipe(map(({ data }) => (data && hasTaken(data, changes) ? data : null))),
    });
    // `saving` stays true here, so nothing can be sent again while the dialog goes away.
    if (outcome.kind === 'taken') return this.close();
    // After a failure the dialog stays open with the draft as it was, and the user can try again.
    this.saving.set(false);
    const text = textOfFailure(outcome, 'mvdaSaveFailed');
    this.notificationService.showError(text, { targetElement: this.element });
  }
}

/**
 * Turns a reply that reports a refusal into an error of the stream, which would otherwise count it
 * as a normal value. A status of 3 is thrown, 0 passes, and so does a reply that is null or has no
 * status. The reply itself is thrown, so its content is still there for whoever handles the
 * failure.
 */
function throwRefusal(reply: unknown): void {
  const status = (reply as { status?: number } | null)?.status;
  if (status != null && status !== 0) throw reply;
}
