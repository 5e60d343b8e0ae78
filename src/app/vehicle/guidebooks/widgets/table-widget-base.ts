import { Directive, computed, linkedSignal } from '@angular/core';
import type { OptionBookBase } from '../books/option-book-base';
import type { OptionsChange } from '../controls/guidebook-options-edit.component';
import type { OptionRecord, VehicleInfo } from '../model/packaged-valuation';
import { BookWidgetBase } from './book-widget-base';
import type { WidgetRow } from './guidebook-widget-valuation-table.component';

/** A book with markets, of which the card shows one. */
@Directive()
export abstract class TableWidgetBase<
  Vehicle extends object,
  Option extends OptionRecord,
> extends BookWidgetBase<VehicleInfo<Vehicle, Option>> {
  protected abstract override readonly book: OptionBookBase<Vehicle, Option>;
  abstract readonly title: string;
  abstract readonly logo: string;
  readonly usesZipcode: boolean = false;

  protected readonly selectedMarket = linkedSignal(
    () => this.book.getDefaultMarketObject()?.abbreviation ?? '',
  );
  protected readonly adjustments = computed(
    () => this.info()?.allMarketAdjustedValues[this.selectedMarket()],
  );
  protected readonly markets = computed(() => [
    ...(this.bookInfo()?.formattedMarkets ?? []),
    ...(this.bookInfo()?.formattedSalesTypes ?? []).map(({ label }) => ({
      value: 'retail',
      label,
    })),
  ]);
  protected readonly rows = computed((): WidgetRow[] =>
    (this.info()?.valueKeys ?? []).map((key) => ({
      key,
      values: this.adjustments()?.[key] ?? {},
    })),
  );
  protected readonly needsZipcode = computed(
    () => this.usesZipcode && !!this.valuation() && !this.bookInfo()?.selectedArea,
  );
  protected readonly disclaimer = computed(() => (this.info() ? this.getDisclaimer() : ''));

  protected getDisclaimer(): string {
    return '';
  }

  protected changeOptions(change: OptionsChange | readonly OptionRecord[]): void {
    if ('lastChange' in change) void this.book.updatePackagedViewOptionsChange(change.lastChange);
  }
}
