import { Injectable, inject } from '@angular/core';
import { BaseService } from '@app/core/base/base-service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { isEqualDeep } from '@app/core/utils/records';
import { ChatStore } from '@app/people/chat/store/chat.store';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { ServiceStatusStateService } from '@app/vehicle/record/sections/service-status-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import {
  type ReviewReasons,
  getIneligibleOfferTranslation,
} from '@app/vehicle/record/model/rules/messages';
import { Observable, combineLatest, debounceTime, filter, map } from 'rxjs';
import { type OfferNotice, OfferNoticeService } from './offer-notice.service';

const SETTLE_TIME = 5;

export interface IneligibleOfferState {
  isIneligibleForOffer: boolean;
  canShow: boolean;
  message: string | null;
}

export interface IneligibleOfferProps extends ReviewReasons {
  isTavrenUser: boolean;
  isDetailedMode: boolean;
  hasId: boolean;
}

/** Some vehicles get no offer before a consultant has looked at them: says so, and says why. */
@Injectable({ providedIn: 'root' })
export class IneligibleOfferService extends BaseService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly chatStore = inject(ChatStore);
  private readonly disclosuresStore = inject(DisclosuresStore);
  private readonly notices = inject(OfferNoticeService);
  private readonly readOnlyService = inject(AppraisalReadOnlyService);
  private readonly serviceStatus = inject(ServiceStatusStateService);
  private readonly translation = inject(TranslationService);
  private readonly vexaService = inject(VexaService);

  private notificationRef: OfferNotice | null = null;
  private applied: IneligibleOfferState | null = null;

  override init(): void {
    if (this.didInit) return;
    this.subscribeToIsIneligibleForOffer();
    super.init();
  }

  /** An appraisal has become the open one. */
  onAppraisalLanding(): void {
    this.closeNotification();
    this.init();
    this.takeOne(this.ineligibleOfferState$).subscribe((state) => this.apply(state));
  }

  get ineligibleOfferState$(): Observable<IneligibleOfferState> {
    const { appraisalStore, disclosuresStore } = this;
    return combineLatest({
      isTavrenUser: this.vexaService.user$.pipe(map(() => this.vexaService.isTavrenUser)),
      hasManualDisclosureAdjustment: appraisalStore.select$(({ appraisal }) =>
        toAnswer(appraisal?.hasManualDisclosureAdjustment),
      ),
      hasIneligibleAdjustments: combineLatest([
        this.serviceStatus.hasIneligibleForOfferAdjustments$,
        disclosuresStore.hasAnyIneligibleAdjustments$,
      ]).pipe(map((found) => found.some(Boolean))),
      isDetailedMode: disclosuresStore.select$(({ mode }) => mode.isDetail),
      isUnderWarranty: appraisalStore.select$(({ appraisal }) =>
        toAnswer(appraisal?.service_status?.underWarranty),
      ),
      hasId: appraisalStore.select$(({ appraisal }) => appraisal?.id != null),
    }).pipe(map((props) => this.calcStateFromProps(props)));
  }

  calcStateFromProps(props: IneligibleOfferProps): IneligibleOfferState {
    const branding = this.vexaService.user?.profile.dealer.branding;
    const reason = getIneligibleOfferTranslation(props, branding);
    return {
      isIneligibleForOffer: !!reason,
      canShow: !props.isTavrenUser && props.isDetailedMode && !!reason && props.hasId,
      message: reason && this.translation.translateByObject(reason),
    };
  }

  conditionallyShowNotification(state: IneligibleOfferState): void {
    if (state.canShow) this.showNotification(state);
    else this.closeNotification();
  }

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

  getLinkText(): string | null {
    if (this.readOnlyService.getState().isReadOnly) return null;
    const hasChannel = !!this.chatStore.getState().channelData?.hostChannel;
    return this.translation.translate(hasChannel ? 'chat.alert.resumeChat' : 'startChatNow');
  }

  /** One edit changes several inputs: they are answered together. */
  private subscribeToIsIneligibleForOffer(): void {
    const settled$ = this.ineligibleOfferState$.pipe(
      debounceTime(SETTLE_TIME),
      filter((state) => !isEqualDeep(state, this.applied)),
    );
    this.takeUntilDestroyed(settled$).subscribe((state) => this.apply(state));
  }

  private apply(state: IneligibleOfferState): void {
    this.applied = state;
    this.appraisalStore.setIsIneligibleForOffer(state.isIneligibleForOffer);
    this.conditionallyShowNotification(state);
  }
}

/** Back ends send 1 and "1"; anything but 1 and 0 is no answer. */
function toAnswer(value: unknown): boolean | null {
  if (String(value) === '1') return true;
  return String(value) === '0' ? false : null;
}
