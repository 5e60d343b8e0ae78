/*
 * Loads the user's price bar once, on construction, and turns the items into checkboxes. The
 * choice itself lives in the user's profile, from which `selection` reads it. `change` and `clear`
 * first write it there through `choose` and then call `pricebarChanged`, so whoever reads the
 * profile on that call finds the new choice.
 */
import { Component, computed, inject, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import { PricebarApiService } from '@app/vehicle/guidebooks/price-bar/pricebar-api.service';
import type { PricebarItem } from '@app/vehicle/guidebooks/price-bar/pricebar-item';
import { PricingConstants } from '@app/vehicle/record/pricing/pricing-state';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { CrDataService } from '../cr-data.service';
import { CrConfiguratorHeaderComponent } from './cr-configurator-header.component';

/**
 * Translation keys by item name. The two target values are missing because `labelOf` words them
 * from the pricing; a name known to neither gets an empty label.
 */
const LABELS: Partial<Record<string, string>> = {
  'black-book': 'blackBook',
  'canadian-black-book': 'canadianBlackBook',
  nada: 'jdPower',
  kbb: 'kbb',
  mmr: 'mmr',
  retail: 'retail',
  'tavren-market-report': 'tavren-market-report',
};

/** Which values of the user's price bar the report shows. */
@Component({
  selector: 'cr-configurator-pricebar',
  imports: [CheckboxComponent, CrConfiguratorHeaderComponent, FormsModule],
  template: `
    <cr-configurator-header title="values" [showSelectAll]="false" (clear)="clear()" />
    <div class="boxes">
      @for (row of rows(); track $index) {
        <checkbox
          [label]="labelOf(row.name)"
          [ngModel]="!!selection()[row.name]"
          (ngModelChange)="change(row.name, $event)"
        />
      }
    </div>
  `,
  styleUrl: './group.scss',
})
export class CrConfiguratorPricebarComponent {
  readonly pricebarDataLoaded = output<{ data: PricebarItem[] }>();

  private readonly api = inject(PricebarApiService);
  private readonly settings = inject(CrDataService);
  private readonly vexaService = inject(VexaService);
  private readonly translation = inject(TranslationService);
  private readonly pricing = inject(AppraisalStore).selectSignal(({ pricing }) => pricing);

  protected readonly rows = signal<readonly PricebarItem[]>([]);
  /**
   * Choices by item name. A name that is absent counts as not chosen, so without a user the boxes
   * are empty.
   */
  protected readonly selection = computed(
    () => this.vexaService.currentUser()?.profile.config.cr.pricebar ?? {},
  );

  constructor() {
    // A buyer's report never passes on what the seller offers.
    const { isBuyerContext } = inject(MarketplaceContext).getState();
    // `none` is dropped for everyone, `target-trade` for buyers too. The context is read once, so
    // the list of names stays fixed for the component's life.
    const left = isBuyerContext ? ['none', 'target-trade'] : ['none'];
    // If loading fails, the error is logged, the rows stay empty and nothing is emitted.
    this.api.fetchLoggedInUserPricebar().then((items) => {
      const data = items.filter(({ name }) => !left.includes(name));
      this.rows.set(data);
      this.pricebarDataLoaded.emit({ data });
    }, logError);
  }

  protected change(name: string, isChosen: boolean): void {
    this.choose({ [name]: isChosen });
    this.settings.pricebarChanged();
  }

  protected clear(): void {
    const rows = this.rows();
    // With nothing chosen among the rows, neither the profile nor the service is touched.
    // Otherwise each row is set to false: rows `kbb` and `mmr` with `kbb` chosen give `{ kbb:
    // false, mmr: false }`.
    if (!rows.some(({ name }) => this.selection()[name])) return;
    this.choose(Object.fromEntries(rows.map(({ name }) => [name, false])));
    this.settings.pricebarChanged(rows);
  }

  /**
   * Called from the template, so the label follows the pricing signal. For `target-trade`, a
   * pricing key equal to `TARGET_TRADE` gives one text; a different key gives both, joined by a
   * slash.
   */
  protected labelOf(name: string): string {
    const { targetTradeTranslationString: trade, targetAuctionTranslationsString } = this.pricing();
    const text = (key: string | null | undefined) => (key ? this.translation.translate(key) : '');
    if (name === 'target-auction') return text(targetAuctionTranslationsString);
    if (name !== 'target-trade') return text(LABELS[name]);
    const { TARGET_TRADE } = PricingConstants;
    return trade === TARGET_TRADE ? text(trade) : `${text(trade)} / ${text(TARGET_TRADE)}`;
  }

  /**
   * Copies each level it changes instead of writing into the profile, and keeps the other choices:
   * `{ kbb: true }` with the choice `{ mmr: true }` becomes both. Without a user it does nothing.
   */
  private choose(choice: Record<string, boolean>): void {
    const config = this.vexaService.user?.profile.config;
    if (!config) return;
    const cr = { ...config.cr, pricebar: { ...config.cr.pricebar, ...choice } };
    this.vexaService.patchProfile({ config: { ...config, cr } });
  }
}
