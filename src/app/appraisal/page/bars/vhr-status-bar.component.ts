/*
 * Shows a warning row with the target auction price before and after the vehicle history
 * deduction. At start-up the component finds out once whether the target auction figure belongs to
 * what the user sees, from the report choice or from the user's price bar, and keeps the answer in
 * a signal. `isShown` joins that answer with live signals from the store, the user and the
 * history, and the template reads `amounts` only once the row is shown.
 */
import { Component, OnInit, computed, inject, input, signal } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { or } from '@app/ui/input-transforms';
import { customCurrency } from '@app/ui/inputs/currency';
import { PricebarApiService } from '@app/vehicle/guidebooks/price-bar/pricebar-api.service';
import { chosenForReport } from '@app/vehicle/guidebooks/price-bar/report-choice';
import { VhrStatusComponent } from '@app/vehicle/history/bar/vhr-status.component';
import { VehicleHistoryStateService } from '@app/vehicle/record/sections/vehicle-history-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { SightService } from '@app/vehicle/record/store/sight.service';

type Location = 'appraisal' | 'cr';

const TARGET_AUCTION = 'target-auction';

/** Says what a bad history takes from the auction price, to whoever sees that price. */
@Component({
  selector: 'vhr-status-bar',
  imports: [TranslatePipe, VhrStatusComponent],
  template: `
    @if (isShown()) {
      <div class="row">
        <vhr-status />
        <p><span class="asterisk">*</span> {{ 'vhrWarning' | translate: amounts() }}</p>
      </div>
    }
  `,
  styles: `
    .row {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      padding: var(--space-2) var(--space-4);
      font-size: var(--text-small);
    }

    vhr-status {
      flex: none;
    }

    .asterisk {
      color: var(--color-red);
    }
  `,
})
export class VhrStatusBarComponent implements OnInit {
  /**
   * Decides both where the choice of prices is looked up and whether the right to see dealing is
   * required. The lookup happens once, in `ngOnInit`, so a later change affects only the second.
   */
  readonly location = input('appraisal', { transform: or<Location>('appraisal') });

  private readonly store = inject(AppraisalStore);
  private readonly vexaService = inject(VexaService);
  private readonly pricebar = inject(PricebarApiService);
  private readonly translation = inject(TranslationService);

  private readonly pricing = this.store.selectSignal(({ pricing }) => pricing);
  private readonly fullAdjustment = this.store.selectSignal((state) => state.fullVhrAdjustment);
  private readonly hasVehicle = this.store.selectSignal(({ vehicle }) => !!vehicle);
  private readonly history = inject(VehicleHistoryStateService).selectSignal((state) => state);
  private readonly seesDealing = inject(SightService).ofDealing;
  /**
   * False until the lookup in `ngOnInit` has finished, which keeps the row hidden meanwhile.
   */
  private readonly showsTargetAuction = signal(false);

  /**
   * All conditions must hold. The last one differs by place: on 'cr' the dealing right isn't asked
   * for, elsewhere it is. The check for `targetAuction` also guards `amounts`, which takes the
   * pricing as present.
   */
  protected readonly isShown = computed(
    () =>
      this.showsTargetAuction() &&
      this.hasVehicle() &&
      !!this.vexaService.currentUser()?.profile.settings?.enable_vehicle_history &&
      !!this.history().values.badVhr &&
      !!this.pricing()?.targetAuction &&
      (this.location() === 'cr' || this.seesDealing()),
  );

  /**
   * With 10,000 before history, a full adjustment of -800 and a target of 9,200, `Math.max` turns
   * the -800 into 0, so start is 10,000 and the adjustment shown is 9,200 - 10,000 = -800. A
   * positive adjustment of 300 would raise start to 10,300. A missing price before history counts
   * as 0.
   */
  protected readonly amounts = computed(() => {
    const { targetAuction, targetAuctionNoVhr } = this.pricing();
    // A deduction comes as a negative amount, which the price has already been freed of.
    const start = (targetAuctionNoVhr ?? 0) + Math.max(this.fullAdjustment() ?? 0, 0);
    return {
      start: customCurrency(start, false),
      end: customCurrency(targetAuction, false),
      adjustment: customCurrency(targetAuction - start, false),
      priceDisplayString: this.translation.translate(
        this.vexaService.isTavrenUser ? 'tavrenMarketReady' : 'targetAuction',
      ),
    };
  });

  async ngOnInit(): Promise<void> {
    this.showsTargetAuction.set(await this.isInPriceBar());
  }

  /**
   * For 'cr' the profile alone answers; elsewhere the user's price bar is fetched and searched by
   * name.
   */
  private async isInPriceBar(): Promise<boolean> {
    if (this.location() === 'cr') {
      return !!chosenForReport(this.vexaService.user?.profile)[TARGET_AUCTION];
    }
    try {
      // Awaited inside the try, so that a failed request lands in the catch.
      const items = await this.pricebar.fetchLoggedInUserPricebar();
      return items.some(({ name }) => name === TARGET_AUCTION);
    } catch (error) {
      // A failure is logged and counts as "not in the bar": the row stays hidden and `ngOnInit`
      // doesn't reject.
      logError(error);
      return false;
    }
  }
}
