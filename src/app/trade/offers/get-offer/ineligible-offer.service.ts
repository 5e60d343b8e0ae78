/*
 * Works out from the open appraisal whether it is barred from an instant offer, writes the verdict
 * to AppraisalStore and shows or closes a notice with the reason. The verdict is a computed signal
 * that reaches apply() in two ways: through the subscription made in init() when it changes, and
 * directly from onAppraisalLanding(). The applied field keeps the two from handling the same
 * result twice.
 */
import { Injectable, computed, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { BaseService } from '@app/core/base/base-service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { isEqualDeep } from '@app/core/utils/records';
import { ChatStore } from '@app/people/chat/store/chat.store';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { getIneligibleOfferTranslation } from '@app/vehicle/record/model/rules/messages';
import { filter } from 'rxjs';
import { type OfferNotice, OfferNoticeService } from './offer-notice.service';
import { type IneligibleOfferProps, injectReviewProps, reviewNotice } from './offer-review';

export interface IneligibleOfferState {
  isIneligibleForOffer: boolean;
  canShow: boolean;
  message: string | null;
}

/** Some vehicles get no offer before a consultant has looked at them: says so, and says why. */
@Injectable({ providedIn: 'root' })
export class IneligibleOfferService extends BaseService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly chatStore = inject(ChatStore);
  private readonly notices = inject(OfferNoticeService);
  private readonly readOnlyService = inject(AppraisalReadOnlyService);
  private readonly translation = inject(TranslationService);
  private readonly vexaService = inject(VexaService);

  private readonly props = injectReviewProps();
  /**
   * Deep equality keeps the previous object when the content is the same. The subscription then
   * stays quiet, and the identity check in init() has something to rely on.
   */
  private readonly review = computed(() => this.calcStateFromProps(this.props()), {
    equal: isEqualDeep,
  });
  /**
   * toObservable() needs an injection context, hence a field. It emits from an effect, so later
   * than the signal itself changes.
   */
  readonly ineligibleOfferState$ = toObservable(this.review);

  private notificationRef: OfferNotice | null = null;
  /**
   * The state object handled last, compared by identity.
   */
  private applied: IneligibleOfferState | null = null;

  override init(): void {
    if (this.didInit) return;
    // onAppraisalLanding() applies the current review at once, and the observable may deliver the
    // same object afterwards. Without this filter the notice would be closed and opened again.
    const changed$ = this.ineligibleOfferState$.pipe(filter((state) => state !== this.applied));
    this.takeUntilDestroyed(changed$).subscribe((state) => this.apply(state));
    super.init();
  }

  /** An appraisal has become the open one. */
  onAppraisalLanding(): void {
    // The old notice goes first, as it belongs to the appraisal just left. apply() then runs even
    // if the verdict equals the last one, because the new appraisal needs its own flag and a
    // notice with its own id.
    this.closeNotification();
    this.init();
    this.apply(this.review());
  }

  /**
   * An appraisal can be ineligible without a notice: the reason decides the first, reviewNotice()
   * the second. message is null where there is no reason.
   */
  calcStateFromProps(props: IneligibleOfferProps): IneligibleOfferState {
    const branding = this.vexaService.user?.profile.dealer.branding;
    const reason = getIneligibleOfferTranslation(props, branding);
    return {
      isIneligibleForOffer: !!reason,
      canShow: !!reviewNotice(props, branding),
      message: reason && this.translation.translateByObject(reason),
    };
  }

  conditionallyShowNotification(state: IneligibleOfferState): void {
    if (state.canShow) this.showNotification(state);
    else this.closeNotification();
  }

  /**
   * Closing first keeps a single notice open at a time, since notificationRef can hold only one.
   */
  showNotification({ message }: IneligibleOfferState): void {
    this.closeNotification();
    if (!message) return;
    this.notificationRef = this.notices.show({
      text: message,
      linkText: this.getLinkText(),
      appraisalId: this.appraisalStore.getAppraisal().id,
      onDone: () => this.closeNotification(),
    });
  }

  closeNotification(): void {
    this.notices.close(this.notificationRef);
    this.notificationRef = null;
  }

  /**
   * null for a read-only appraisal. Otherwise the link resumes the chat if a host channel exists,
   * and offers to start one if not.
   */
  getLinkText(): string | null {
    if (this.readOnlyService.getState().isReadOnly) return null;
    const hasChannel = !!this.chatStore.getState().channelData?.hostChannel;
    return this.translation.translate(hasChannel ? 'chat.alert.resumeChat' : 'startChatNow');
  }

  private apply(state: IneligibleOfferState): void {
    this.applied = state;
    this.appraisalStore.setIsIneligibleForOffer(state.isIneligibleForOffer);
    this.conditionallyShowNotification(state);
  }
}
