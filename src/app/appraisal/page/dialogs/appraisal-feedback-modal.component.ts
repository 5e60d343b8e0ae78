/*
 * Collects a free-text remark and sends it together with a description of the vehicle and its
 * adjustments. The button runs send, which calls deliver; that builds the record from the stores,
 * passes it to ChangeSender and reports a failure as a notification. The text sits in a signal
 * that also feeds the question asked on closing with unsaved input. thank then switches to the
 * sent state and empties the text.
 */
import { Component, inject, output, signal } from '@angular/core';
import { type Feedback, GeneralService } from '@app/core/embedding/feedback.service';
import { environment } from '@app/core/platform/environment';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { textOfFailure } from '@app/core/session/http/outcome';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { carryOut } from '@app/core/utils/still';
import {
  IconObservableButtonComponent,
  type ObservableAction,
} from '@app/ui/buttons/icon-observable-button.component';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { outlastsSession } from '@app/ui/forms/base/unsent-fields';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { ColorsStateService } from '@app/vehicle/record/sections/colors-state.service';
import { OptionsStateService } from '@app/vehicle/record/sections/options-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { defer, filter, map } from 'rxjs';
import { describeVehicle } from './feedback-record';

/** Takes a remark on what the open appraisal says of the vehicle's value. */
@Component({
  selector: 'appraisal-feedback-modal',
  imports: [
    ExternalLinkDirective,
    IconObservableButtonComponent,
    LabelPipe,
    ModalComponent,
    TranslatePipe,
  ],
  templateUrl: './appraisal-feedback-modal.component.html',
  styleUrl: './appraisal-feedback-modal.component.scss',
})
export class AppraisalFeedbackModalComponent {
  readonly onClose = output();

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly colors = inject(ColorsStateService);
  private readonly disclosures = inject(DisclosuresStore);
  private readonly general = inject(GeneralService);
  private readonly notificationService = inject(NotificationService);
  private readonly options = inject(OptionsStateService);
  private readonly sender = inject(ChangeSender);

  /**
   * Read once, so the dialog keeps the appraisal it was opened for in its link and in the key for
   * sending.
   */
  protected readonly appraisal = this.appraisalStore.getAppraisal();
  protected readonly user = inject(VexaService).user;
  protected readonly appraisalUrl = `${environment.brontide.baseUrl}/appraisal/${this.appraisal.id}`;
  protected readonly feedback = signal('');
  protected readonly feedbackSent = signal(false);
  private readonly isEntered = outlastsSession({ feedback: this.feedback });

  constructor() {
    // Closing with an unsent remark leads to a question first, with isEntered deciding whether
    // there is one.
    asksWhileUnsaved({ isPending: this.isEntered });
  }

  protected thank(): void {
    this.feedbackSent.set(true);
    this.feedback.set('');
  }

  /** Also when the dialog is closed meanwhile. */
  protected readonly send: ObservableAction = () =>
    carryOut(defer(() => this.deliver()).pipe(filter((isSent) => isSent)));

  /**
   * Gives true when the feedback was taken and false after showing the failure. send filters out
   * the false, so the button's stream then ends without a value. Because of defer, the work starts
   * when that stream is subscribed to.
   */
  private async deliver(): Promise<boolean> {
    // The record is built once, so the key and the request carry the same comment even if the text
    // is edited during the sending.
    const record = this.createRecord();
    // The key joins the appraisal's id and the comment. The same remark on the same appraisal gets
    // the same key, and an edited one gets a new key.
    const outcome = await this.sender.send({
      once: `feedback ${this.appraisal.id} ${record.comment}`,
      send: () =>
        this.general.sendFeedback(record).pipe(
          map((reply) => {
            // A refusal can come in a reply that is no HTTP error. Throwing makes the stream fail,
            // so such a reply isn't passed on as true.
            if (isRefused(reply)) throw new Error('The feedback was refused.');
            return true;
          }),
        ),
    });
    if (outcome.kind === 'taken') return true;
    const text = textOfFailure(outcome, 'feedbackNotSent');
    this.notificationService.showErrorMessageOnAppraisal(text);
    return false;
  }

  /**
   * Describes the vehicle as the stores have it at the moment of sending. Details missing from the
   * user's profile become empty strings, because the record is made of texts.
   */
  private createRecord(): Feedback {
    const profile = this.user?.profile;
    return {
      comment: this.feedback(),
      conditions: '{}',
      country: profile?.dealer.country ?? '',
      dealership: profile?.dealer.name ?? '',
      description: 'General Feedback',
      email: this.user?.email ?? '',
      name: profile?.contact_name ?? '',
      options: '',
      phone: profile?.contact_phone ?? '',
      // Spelled so where it is read.
      pricefeedback: 'Condtion Adjustment',
      reportUrl: `${location.origin}/appraisal/${this.appraisal.id}`,
      vehicle: describeVehicle(this.appraisalStore.getState(), {
        colors: this.colors.getState().totalAdjustment,
        options: this.options.getState().price,
        condition: this.disclosures.getState(),
      }),
    };
  }
}

/**
 * A status of 0, a missing status and an empty reply all count as accepted; any other number, such
 * as 1, is a refusal.
 */
const isRefused = (reply: unknown): boolean => !!(reply as { status?: number } | null)?.status;
