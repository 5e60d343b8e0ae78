/*
 * Loads what the HVMS forms choose from, pushes the open vehicle to HVMS and creates new dealers.
 * The store holds the lists, the loading and failure flags, and the values submitted last together
 * with their appraisal. A send stores those values first, checks them, pushes them and clears them
 * only on success, so a refused form can be filled again. Since the user may open another vehicle
 * during any wait, results are tied to the appraisal or VIN they were asked for.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { Translatable } from '@app/core/common/translatable';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { logError } from '@app/core/session/http/errors';
import { textOfFailure } from '@app/core/session/http/outcome';
import { TolvanReply, TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { UserScope } from '@app/core/state/user-scope';
import { LocaleService } from '@app/core/translation/locale.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { PrinterService } from '@app/vehicle/printing/printer.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { Observable, firstValueFrom } from 'rxjs';
import { CtaNavService } from '../engine/cta-nav.service';
import { CtaRunService } from '../engine/cta-run.service';
import { CtaType } from '../engine/cta-type';
import { CtaViewId } from '../engine/cta-view-id';
import { DeliveryService } from '../engine/delivery.service';
import { inTime } from '@app/core/session/http/in-time';
import { HvmsDealerSearch } from './hvms-dealer-search';
import type {
  HvmsChoice,
  HvmsDealerForm,
  HvmsPush,
  HvmsTrim,
  SendToHvmsProps,
} from './hvms-records';

export interface SendToHvmsState {
  trims: readonly HvmsTrim[];
  states: readonly HvmsChoice[];
  dealerTypes: readonly HvmsChoice[];
  createDealerLoading: boolean;
  loadingTrims: boolean;
  didTrimsFail: boolean;
  /** States or dealer types. */
  didChoicesFail: boolean;
  /** What was submitted last, and for which appraisal. */
  submittedProps: { appraisalId: number | null; props: SendToHvmsProps | null } | null;
}

/**
 * The message is either an object with the trims or a text, so readTrims checks its type before
 * use.
 */
interface TrimsReply {
  status: number;
  message?: { ChromeModel?: HvmsTrim[] } | string;
}

type CategoryOption = { dt: string };

const TYPE = CtaType.SendToHvms;
const FAILURE = 'sendToHvmsFail';

/** Creates the open vehicle in HVMS, and new dealers there. */
@Injectable({ providedIn: 'root' })
export class SendToHvmsService extends BaseStore<SendToHvmsState> {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly changes = inject(ChangeSender);
  private readonly dealerSearch = inject(HvmsDealerSearch);
  private readonly delivery = inject(DeliveryService);
  private readonly locale = inject(LocaleService);
  private readonly modeService = inject(BrontideModeStateService);
  private readonly navService = inject(CtaNavService);
  private readonly notificationService = inject(NotificationService);
  private readonly printer = inject(PrinterService);
  private readonly run = inject(CtaRunService);
  private readonly tolvanService = inject(TolvanService);

  /**
   * Holds successful reads only, so a VIN without an entry is asked for again.
   */
  private readonly trimsByVin = new Map<string, readonly HvmsTrim[]>();

  constructor() {
    super({
      trims: [],
      states: [],
      dealerTypes: [],
      createDealerLoading: false,
      loadingTrims: false,
      didTrimsFail: false,
      didChoicesFail: false,
      submittedProps: null,
    });
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  get submittedPropsMatchCurrentAppraisal(): boolean {
    // Needs both values and a matching id: the cleared state, with null for both, never matches.
    const { submittedProps } = this.state;
    return (
      !!submittedProps?.props &&
      submittedProps.appraisalId === this.appraisalStore.getAppraisal().id
    );
  }

  setSubmittedProps(props: SendToHvmsProps | null, appraisalId: number | null): void {
    this.setState({ submittedProps: { appraisalId, props } });
  }

  // What the forms choose from

  fetchData(): void {
    // Both flags are cleared first, so a retry takes the old failure off the screen while the
    // reads run.
    this.setState({ didTrimsFail: false, didChoicesFail: false });
    // These reads run side by side and nobody awaits them, so failed replies are caught further
    // down, in fetchTrims and readChoices.
    void this.fetchTrims(this.appraisalStore.getAppraisal().vin);
    void this.fetchStates();
    void this.fetchDealerTypes();
  }

  /** Every reply is kept, but only that for the vehicle on the screen is shown. */
  async fetchTrims(vin: string | null | undefined): Promise<void> {
    const known = vin ? this.trimsByVin.get(vin) : [];
    // An empty list is truthy, so a VIN known to have no trims counts as known too. Without a VIN
    // the list is emptied and nothing is requested.
    if (!vin || known) {
      this.setState({ trims: known ?? [], loadingTrims: false });
      return;
    }
    // Must be taken before the await, while the vehicle asked for is still the open one.
    const isStillOpen = this.appraisalStore.sameVisit();
    // Empties the list at once, so trims of the previous vehicle can't be chosen while the new
    // ones load.
    this.setState({ trims: [], loadingTrims: true });
    const trims = await this.readTrims(vin).catch(logError);
    // Comes before the check below, so a reply that arrives too late for the screen still serves
    // the next visit. After a failure nothing is kept, and the next call asks again.
    if (trims) this.trimsByVin.set(vin, trims);
    else this.tolvanService.forget(`getVehicleDetailsByVin/${vin}`);
    // Leaves the loading flag alone too, as by now it belongs to the vehicle opened since.
    if (!isStillOpen()) return;
    this.setState({ trims: trims ?? [], loadingTrims: false, didTrimsFail: !trims });
  }

  async fetchStates(): Promise<void> {
    // Loaded once and then reused. A failed read leaves the list empty, so the next fetchData
    // tries again.
    if (this.state.states.length) return;
    this.setState({ states: await this.readChoices(this.getStates()) });
  }

  async fetchDealerTypes(): Promise<void> {
    if (this.state.dealerTypes.length) return;
    this.setState({ dealerTypes: await this.readChoices(this.getDealerTypes()) });
  }

  getHVMSTrims(vin: string): Observable<TrimsReply> {
    return this.tolvanService.getRequest(`getVehicleDetailsByVin/${vin}`);
  }

  getStates(): Observable<CategoryOption[]> {
    return this.tolvanService.getRequest(`getCategoryOption/7/${this.locale.currentLanguage}`);
  }

  getDealerTypes(): Observable<CategoryOption[]> {
    return this.tolvanService.getRequest(`getCategoryOption/6/${this.locale.currentLanguage}`);
  }

  // Sending

  sendToHvms(props: SendToHvmsProps): Promise<void> {
    // The prices were entered for the vehicle as the page has shown it.
    const amount = () => this.appraisalStore.getState().pricing.targetTrade;
    const send = async (id: number): Promise<void> => {
      // Stored before any check, so the values survive a missing entry as well as a refusal.
      this.setSubmittedProps(props, id);
      const missing = findMissing(props);
      if (missing) {
        this.run.fail(TYPE, missing, id);
        return;
      }

      this.run.start(TYPE);
      const refusal = await this.push(props, id);
      // Null alone means success. An empty string is a refusal without a reason, and the general
      // failure text stands in for it, so a plain truthiness test would be wrong here.
      if (refusal !== null) {
        this.run.fail(TYPE, refusal || FAILURE, id);
        return;
      }
      // What was entered for another vehicle by then stays.
      if (this.state.submittedProps?.appraisalId === id) this.setSubmittedProps(null, null);
      this.run.succeed(TYPE, 'sendToHvmsSuccess', id);
    };
    // The run service calls send with the appraisal's id, which then labels the stored values and
    // every outcome.
    return this.run.once(TYPE, send, { amount });
  }

  async createNewHvmsDealerAndGoBackToHvmsView(dealer: HvmsDealerForm): Promise<void> {
    // A second submit during a running creation is ignored.
    if (this.state.createDealerLoading) return;
    this.setState({ createDealerLoading: true });
    const outcome = await this.changes.send<unknown>({
      once: `HVMS dealer ${dealer.name}`,
      send: () => this.tolvanService.postRequest('dealerpushtohvms', dealer),
      // Looks the dealer up by name and accepts only an exact match: a search for 'Bayside' that
      // finds 'Bayside North' alone counts as not found.
      readBack: async () => {
        const found = await firstValueFrom(this.dealerSearch.find(dealer.name ?? ''));
        return found.find(({ dealerName }) => dealerName === dealer.name);
      },
    });
    this.setState({ createDealerLoading: false });
    // After a failure the view stays, so the user can correct the form. After success it changes
    // only if the dealer form is still open, so a user who has moved on isn't pulled back.
    if (outcome.kind !== 'taken') {
      const text = textOfFailure(outcome, 'hvms.createDealerFail');
      this.notificationService.showErrorMessageOnAppraisal(text);
    } else if (this.navService.getState().currentView?.id === CtaViewId.HvmsCreateDealer) {
      this.navService.setViewById(CtaViewId.SendToHvms);
    }
  }

  /** Null when HVMS has taken the vehicle, else why not; an empty text when nobody says. */
  private async push(props: SendToHvmsProps, id: number): Promise<string | null> {
    // Gathered before the first await, so the push carries the open vehicle's data even if another
    // is opened while the link is fetched.
    const vehicle = this.createPush(props);
    const { api } = this.appraisalStore;
    try {
      const { isConsumerMode } = this.modeService.getState();
      const crLink = await inTime(
        this.printer.fetchConditionReportWebLink(isConsumerMode ? 'consumer' : 'dealer'),
      );
      const body: HvmsPush = { crLink, ...vehicle };
      // Here status 0 means taken and gives null. Status 1 with 'Sold already.' gives that text,
      // while an empty reply or one without a message gives ''.
      return await this.delivery.send<TolvanReply | null>(TYPE.value, id, {
        entered: props,
        call: () => api.pushToHvms(body, id),
        refusalOf: (reply) => (reply?.status === 0 ? null : (reply?.message ?? '')),
        mark: ({ hvms_report_url: report }) => report,
      });
    } catch (error) {
      logError(error);
      // Covers a failed report link as well as a failed call. Without the link nothing is pushed.
      return '';
    }
  }

  private createPush(props: SendToHvmsProps): Omit<HvmsPush, 'crLink'> {
    // The cast relies on findMissing, which sendToHvms runs first: without it a null trim would
    // throw below.
    const { trim, grade, marketValue, purchasePrice, dealership } = props as SendToHvmsProps & {
      trim: HvmsTrim;
      grade: number;
    };
    const appraisal = this.appraisalStore.getCompleteAppraisal();
    // Splitting an empty text gives one empty string, so a vehicle without options sends [''] and
    // not an empty list. The two sources use different separators, comma and semicolon.
    return {
      chromeStyleId: trim.ChromeStyleID,
      extColor: appraisal.color?.color,
      grade,
      intColor: appraisal.intColor?.color,
      marketPrice: marketValue,
      optionsList: {
        standardOptions: (this.appraisalStore.getVehicle()?.includes ?? '').split(','),
        valueAddedOptions: (appraisal.option_list ?? '').split(';'),
      },
      purchasePrice,
      sellerId: dealership?.dealerId,
      vinMake: trim.VINDivisionName,
      vinModal: trim.VINModelName,
      vinStyle: trim.VINStyleName,
      vinYear: trim.Year,
    };
  }

  private async readTrims(vin: string): Promise<readonly HvmsTrim[]> {
    const { status, message } = await firstValueFrom(this.getHVMSTrims(vin));
    // The opposite of a push: here status 0 is the failure, and the message says why.
    if (status === 0) throw new Error(`FAILED TO FETCH TRIMS. ${String(message)}`);
    const trims = typeof message === 'object' ? message.ChromeModel : null;
    // An empty array passes, as a vehicle without trims is a valid answer; only a reply with no
    // list at all is a failure.
    if (!trims) throw new Error('The reply holds no trims.');
    return trims;
  }

  private async readChoices(reply$: Observable<CategoryOption[]>): Promise<HvmsChoice[]> {
    try {
      const options = await firstValueFrom(reply$);
      // Label and value are the same text, so the dealer form submits what it shows.
      return options.map(({ dt }) => ({ label: dt, value: dt, description: null }));
    } catch (error) {
      logError(error);
      this.tolvanService.forget('getCategoryOption');
      // The error ends here: callers get an empty list, and the flag tells the forms to offer a
      // retry.
      this.setState({ didChoicesFail: true });
      return [];
    }
  }
}

/**
 * Names the first gap only, in the order trim, grade, odometer. Prices and dealership aren't
 * checked here; the form's validators require them.
 */
function findMissing({ trim, grade, odometer }: SendToHvmsProps): Translatable | null {
  const required = (item: string) =>
    new Translatable('itemRequired', { item: new Translatable(item) });
  if (!trim) return required('trim');
  if (!grade) return required('grade');
  // A null reading counts as 0 and is refused like one.
  return (odometer ?? 0) > 0 ? null : new Translatable('ctaSendToHvmsErrorOdometer');
}
