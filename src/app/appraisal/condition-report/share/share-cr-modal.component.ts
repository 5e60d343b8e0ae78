/*
 * Creates a web link to the condition report and sends it by email or text message, or copies it.
 * A link is requested on opening, again when the scanner state changes, and anew for each copying
 * or sending; a running number keeps an older reply from replacing a newer one. Sending checks the
 * recipient, fetches the link, builds the message and hands it to the delivery service. That may
 * outlast the dialog, so the vehicle's data is held here apart from the store, and results are
 * reported differently once the component is gone.
 */
import {
  Component,
  OnInit,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { BaseComponent } from '@app/core/base/base-component';
import { NavService } from '@app/core/navigation/nav.service';
import { copyToClipboard } from '@app/core/platform/open';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LocaleService } from '@app/core/translation/locale.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { parseJson } from '@app/core/utils/records';
import { DeliveryService } from '@app/trade/actions/engine/delivery.service';
import { IconObservableButtonComponent } from '@app/ui/buttons/icon-observable-button.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { LeavingService } from '@app/ui/dialogs/leaving.service';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { TabListDirective } from '@app/ui/display/tab-list.directive';
import { LoadingBarComponent } from '@app/ui/display/loading-bar.component';
import { FormDraft } from '@app/ui/forms/base/unsent-fields';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import { unlessEmail, unlessPhone } from '@app/ui/inputs/objections';
import { NotificationOutletComponent } from '@app/ui/notifications/notification-outlet.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import {
  ConditionReportService,
  type ShareMessage,
} from '@app/vehicle/printing/condition-report.service';
import { PrinterService } from '@app/vehicle/printing/printer.service';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { ObdStateService } from '@app/vehicle/scanner/obd-state.service';
import { type Observable, from } from 'rxjs';
import { type ReportType, allowedReportType } from '../report-type';

/**
 * choose() writes the last tab under this key and savedTab() reads it.
 */
const TAB_KEY = 'share-cr-tab';
/** The bar runs to its end before the form opens. */
const LOADING_END = 250;

/** Makes a link to the report and sends it to somebody. */
@Component({
  selector: 'share-cr-modal',
  imports: [
    BrontIconComponent,
    FormsModule,
    IconObservableButtonComponent,
    LoadingBarComponent,
    ModalComponent,
    NotificationOutletComponent,
    TabListDirective,
    TextButtonComponent,
    LabelPipe,
    TranslatePipe,
  ],
  templateUrl: './share-cr-modal.component.html',
  styleUrls: ['../../../ui/forms/inputs/text-field.scss', './share-cr-modal.component.scss'],
})
export class ShareCrModalComponent extends BaseComponent implements OnInit {
  readonly selectedTabIndex = input<number | null>();

  readonly onClose = output();

  private readonly delivery = inject(DeliveryService);
  private readonly leaving = inject(LeavingService);
  private readonly printerService = inject(PrinterService);
  private readonly reports = inject(ConditionReportService);
  private readonly api = inject(AppraisalApi);
  private readonly vexaService = inject(VexaService);
  private readonly locale = inject(LocaleService);
  private readonly notificationService = inject(NotificationService);
  private readonly translation = inject(TranslationService);
  private readonly store = inject(AppraisalStore);
  private readonly obd = inject(ObdStateService);

  /**
   * Taken once, so that delivery and logging stay with this appraisal when another one is opened.
   * It is 0 if the appraisal has no id.
   */
  private readonly id = this.store.getAppraisal().id ?? 0;
  /** The vehicle as it is told of: another one may be open by the time that its report goes out. */
  private told = { ...this.store.getState() };
  /** On a report's own page that one is sent, elsewhere the one that fits the view. */
  protected readonly reportType: ReportType = allowedReportType(
    inject(NavService).queryParams['type'] ??
      (inject(BrontideModeStateService).getState().isDealerMode ? 'dealer' : 'consumer'),
    this.vexaService.user?.profile.valuation_mode,
    inject(SightService).ofDealing(),
  );
  protected readonly modalTitle =
    this.reportType === 'dealer' ? 'shareDealerConditionReport' : 'shareCustomerConditionReport';
  /**
   * The order carries meaning: index 0 is email wherever the selection is read, and savedTab()
   * knows 1 as the other one.
   */
  protected readonly tabs: readonly { icon: IconName; label: string }[] = [
    { icon: 'mail', label: 'email' },
    { icon: 'chat', label: 'sms' },
  ];

  protected readonly selected = signal(0);
  protected readonly reportUrl = signal<string | null>(null);
  /**
   * Null while a link is being made, then true or false.
   */
  protected readonly crGenerationFailed = signal<boolean | null>(null);
  protected readonly isLoading = signal(false);
  /**
   * The address is set before loading ends, so both are asked for: the form waits until the bar
   * has run out.
   */
  protected readonly isReady = computed(() => !!this.reportUrl() && !this.isLoading());
  protected readonly errorMessage = signal<string | null>(null);
  /**
   * emptyForm() reads the report type and the vehicle's data, so those fields have to be
   * initialised above this one.
   */
  protected readonly draft = new FormDraft(this.emptyForm());
  /**
   * Trimmed here once for checking, sending and messages: on the second tab ' 5550100 ' becomes
   * '5550100'.
   */
  protected readonly recipient = computed(() => {
    const { email, phoneNumber } = this.draft.value();
    return (this.selected() === 0 ? email : phoneNumber).trim();
  });

  private readonly modal = viewChild.required(ModalComponent);
  /**
   * Goes from null to 'sending', then to 'sent', or back to null after a refusal so that the user
   * can try again.
   */
  private progress: 'sending' | 'sent' | null = null;
  /**
   * What the leaving service asks about. A sent draft still differs from the empty form, so 'sent'
   * has to rule it out or closing would count as losing input.
   */
  private readonly typed = {
    isPending: () => this.draft.hasChanges() && this.progress !== 'sent',
    isSaving: () => this.progress === 'sending',
    forget: () => this.onClose.emit(),
  };

  /** Only the newest link may show. */
  private generation = 0;

  constructor() {
    super();
    asksWhileUnsaved(this.typed);
    // Not tied to the life of the component: whileOpen decides how long it runs, so a delivery
    // that outlasts the dialog can still get fresh data.
    this.store.state$.pipe(this.store.whileOpen(this.id)).subscribe((state) => {
      this.told = { ...state };
      // A colleague may have corrected the customer's address.
      this.draft.follow(this.emptyForm());
    });
  }

  ngOnInit(): void {
    // Inputs are not yet set in the constructor, hence here. An index of 0 from the parent counts;
    // the stored tab is used just for null or undefined.
    this.selected.set(this.selectedTabIndex() ?? savedTab());
    void this.generateLink();
    // One emission is skipped because the link was requested just above. Later scanner states make
    // the report, and with it the link, out of date.
    this.takeUntilDestroyed(this.skipOne(this.obd.state$)).subscribe(() => {
      this.errorMessage.set(null);
      void this.generateLink();
    });
  }

  /**
   * The parent hears of the closing when the leaving service agrees; until then the draft stays.
   */
  protected async leave(): Promise<void> {
    // It stands behind the question.
    if (this.typed.isPending()) this.modal().open();
    if (await this.leaving.mayLeave(this.typed)) this.onClose.emit();
  }

  /**
   * Shows the new link and also returns it. A failed fetch is logged and gives an empty string
   * instead of a rejection, so callers test the result.
   */
  protected async generateLink(): Promise<string> {
    const generation = ++this.generation;
    this.reportUrl.set(null);
    this.crGenerationFailed.set(null);
    this.isLoading.set(true);
    let url = '';
    try {
      url = await this.printerService.fetchConditionReportWebLink(this.reportType);
    } catch (error) {
      logError(error);
    }
    // If call 2 starts while call 1 waits, the reply to 1 finds the number at 2 and leaves the
    // display alone. Its caller still gets the address, as does a delivery whose dialog is closed.
    if (generation !== this.generation || this.destroyed$.closed) return url;
    this.reportUrl.set(url);
    this.crGenerationFailed.set(!url);
    if (!url) this.notificationService.showError('crGenerationError');
    // The number is checked again, since a newer call may have begun loading within this delay.
    setTimeout(() => {
      if (generation === this.generation) this.isLoading.set(false);
    }, LOADING_END);
    return url;
  }

  protected choose(index: number): void {
    this.selected.set(index);
    localStorage.setItem(TAB_KEY, JSON.stringify(index));
  }

  protected async copyLink(): Promise<void> {
    // The one that is shown may be as old as the dialog.
    const link = this.generateLink();
    // The promise itself is passed on, so copying can start without waiting for the address. If
    // the link is empty, generateLink() has dealt with the failure already and no second message
    // follows.
    if (await copyToClipboard(link)) this.notificationService.showSuccess('linkCopied');
    else if (await link) this.notificationService.showError('linkNotCopied');
  }

  /**
   * An arrow function in a field keeps its this when handed on. The delivery starts with the call,
   * not with the subscription, and unsubscribing does not stop it.
   */
  protected readonly send = (): Observable<void> => from(this.deliver());

  /**
   * Just a consumer's report is prefilled with the customer's address; for a dealer's the
   * condition is false and both fields start empty.
   */
  private emptyForm() {
    const { email, phone } = (this.reportType === 'consumer' && this.told.appraisal) || {};
    return { email: email ?? '', phoneNumber: String(phone ?? ''), comment: '' };
  }

  /** Goes on when the dialog is closed meanwhile. */
  private async deliver(): Promise<void> {
    this.progress = 'sending';
    const isSent = await this.sendReport();
    this.progress = isSent ? 'sent' : null;
    if (isSent && !this.destroyed$.closed) this.onClose.emit();
  }

  private async sendReport(): Promise<boolean> {
    // Tab and recipient are fixed before the first wait, so switching or typing meanwhile does not
    // redirect the report.
    const isEmail = this.selected() === 0;
    const recipient = this.recipient();
    const what = `report to ${recipient}`;
    const objection = (isEmail ? unlessEmail : unlessPhone)(recipient);
    this.errorMessage.set(this.translation.translateInput(objection));
    if (objection) return false;
    // Text and report say the same: how things stand when they go out.
    const url = await this.generateLink();
    if (!url) {
      this.tellFailure(this.translation.translate('cr.notSent'));
      return false;
    }
    const message = {
      ...this.message(url),
      ...(isEmail ? { email: recipient } : { phone: recipient }),
    };
    // Null means accepted. A refusal without a message becomes an empty string, which is why the
    // result is compared with null and the general text stands in for it.
    const refusal = await this.delivery.send(what, this.id, {
      call: () => this.reports.sendReport(message),
      refusalOf: ({ success, message }) => (success ? null : (message ?? '')),
      hasArrived: null,
    });
    if (refusal === null) this.tellSuccess(isEmail, recipient);
    else this.tellFailure(this.translation.translate(refusal || 'cr.notSent'));
    return refusal === null;
  }

  private tellSuccess(isEmail: boolean, recipient: string): void {
    const sent = this.translation.translate(isEmail ? 'emailSent' : 'textSent');
    this.notificationService.showSuccessMessageOnAppraisal(`${sent} ${recipient}`);
    const event = { apprid: this.id, type: isEmail ? 'email' : 'sms' };
    // A failure to log is merely recorded; the report has gone out regardless.
    this.api.logEvent('cr_shared', event).subscribe({ error: logError });
  }

  /**
   * The form can show the message while it exists; afterwards a notification has to carry it.
   */
  private tellFailure(message: string): void {
    if (this.destroyed$.closed) this.notificationService.showError(message);
    else this.errorMessage.set(message);
  }

  /**
   * Vehicle data comes from the copy held here, not from the store, which may show another vehicle
   * by now. Missing texts go out empty.
   */
  private message(url: string): ShareMessage {
    const { user } = this.vexaService;
    const dealer = user?.profile.dealer;
    const { appraisal, vehicle } = this.told;
    return {
      body: vehicle?.style ?? '',
      dealer: dealer?.contact_name ?? '',
      dealerShip: dealer?.name ?? '',
      lang: this.locale.currentLanguage,
      make: vehicle?.make ?? '',
      model: vehicle?.model ?? '',
      year: vehicle?.year ?? '',
      senderName: user?.profile.contact_name ?? '',
      senderEmail: user?.email ?? '',
      url: encodeURIComponent(url),
      vin: appraisal?.vin ?? '',
      odometer: appraisal?.odometer ?? null,
      contactPhone: user?.profile.contact_phone || dealer?.contact_phone || '',
      dealerId: dealer?.id ?? 0,
      comment: this.draft.value().comment,
    };
  }
}

/**
 * Everything but a stored 1, such as a missing entry, leads to the first tab.
 */
const savedTab = (): number => (parseJson(localStorage.getItem(TAB_KEY)) === 1 ? 1 : 0);
