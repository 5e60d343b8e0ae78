import { Injectable, inject, signal } from '@angular/core';
import { BaseService } from '@app/core/base/base-service';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { combineLatest } from 'rxjs';
import { AmountsService, isReadingPriced } from '../api/amounts.service';
import { isClaimPriced } from '../pricing/section-prices';
import { OdometerStateService } from '../sections/odometer-state.service';
import { VehicleHistoryStateService } from '../sections/vehicle-history-state.service';
import { AppraisalStore } from '../store/appraisal.store';
import { AppraisalReadOnlyService } from '../store/read-only.service';

/** `asked` passes by itself; `missing` stays until somebody tries again. */
export type AmountState = 'known' | 'asked' | 'missing';

/** An amount of the open appraisal that only the back end can tell. */
class Amount {
  readonly state = signal<AmountState>('known');
  /** Where the page tells of it. */
  readonly places = signal<readonly object[]>([]);
  private question: string | null = null;

  /** `ask` answers how to take the amount, or null while nobody knows it. */
  constructor(private readonly ask: () => Promise<(() => void) | null>) {}

  /** Null: the record has the amount. */
  follow(question: string | null, mayAsk: boolean): void {
    if (question === this.question) return;
    this.question = question;
    if (question === null) this.state.set('known');
    else if (mayAsk) void this.tryAgain();
    else this.state.set('missing');
  }

  async tryAgain(): Promise<void> {
    const { question } = this;
    this.state.set('asked');
    const take = await this.ask();
    if (question !== this.question) return;
    if (take) take();
    else this.state.set('missing');
  }
}

/**
 * The record itself says what its price doesn't include yet: a mileage whose amount is null, a claim
 * that its vehicle's amount isn't for. Whoever may edit the appraisal has these asked for.
 */
@Injectable({ providedIn: 'root' })
export class MissingAmounts extends BaseService {
  private readonly store = inject(AppraisalStore);
  private readonly readOnlyService = inject(AppraisalReadOnlyService);
  private readonly amounts = inject(AmountsService);
  private readonly odometerState = inject(OdometerStateService);
  private readonly historyState = inject(VehicleHistoryStateService);

  readonly odometer = new Amount(() => this.askForReading());
  readonly claim = new Amount(() => this.askForClaim());

  constructor() {
    super();
    // Closed now, the price would lack an amount until somebody opens the appraisal.
    warnsBeforeClosing(() => this.isReadingTyped() || this.isAsked());
  }

  override init(): void {
    if (this.didInit) return;
    const changes$ = combineLatest([this.store.state$, this.readOnlyService.state$]);
    this.takeUntilDestroyed(changes$).subscribe(([{ appraisal, vehicle, isLoading }, access]) => {
      if (isLoading) return;
      const mayAsk = !access.isReadOnly;
      const { id, gid, odometer, is_miles, hasBadVhr, vhrClaimDamage } = appraisal ?? {};
      const lacks = (isPriced: boolean, ...asked: unknown[]) =>
        id && !isPriced ? [mayAsk, id, gid, ...asked].join() : null;
      const hasReading = !appraisal || !vehicle || isReadingPriced(appraisal);
      const hasClaim = !appraisal || !vehicle || !hasBadVhr || isClaimPriced(appraisal, vehicle);
      this.odometer.follow(lacks(hasReading, odometer, is_miles), mayAsk);
      this.claim.follow(lacks(hasClaim, vhrClaimDamage), mayAsk);
    });
    super.init();
  }

  private isReadingTyped(): boolean {
    const { value, input_value } = this.odometerState.getState();
    return !!input_value && Number(input_value) !== value;
  }

  private isAsked(): boolean {
    return [this.odometer, this.claim].some(({ state }) => state() === 'asked');
  }

  private async askForReading(): Promise<(() => void) | null> {
    const { odometer_adj, lowMileage } = await this.amounts.ofReading(this.store.getAppraisal());
    if (odometer_adj == null) return null;
    return () => {
      const reply = { adjustment: odometer_adj, desirable: lowMileage };
      this.odometerState.odometerAdjustmentReceived(reply);
      this.store.saveAppraisalDebounced();
    };
  }

  private async askForClaim(): Promise<(() => void) | null> {
    const vehicle = this.store.getVehicle();
    if (!vehicle) return null;
    const priced = await this.amounts.withClaim(this.store.getAppraisal(), vehicle);
    return priced === vehicle ? null : () => this.historyState.claimAmountReceived(priced);
  }
}
