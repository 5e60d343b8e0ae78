import { Directive, type Signal, computed, linkedSignal, signal } from '@angular/core';
import type { TableGuidebook } from '../model/guidebook';
import type { OptionRecord, OptionsChange, VehicleInfo } from '../model/packaged-valuation';
import { BookWidgetBase } from './book-widget-base';
import type { WidgetRow } from './guidebook-widget-valuation-table.component';

/** A book with markets, of which the card shows one. */
@Directive()
export abstract class TableWidgetBase extends BookWidgetBase<VehicleInfo> {
  protected abstract override readonly book: TableGuidebook;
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
  /** A text key that says so, where the zip code keeps the book from answering. */
  protected readonly zipcodeProblem: Signal<string | null> = signal(null);
  protected readonly needsZipcode = computed(
    () =>
      this.usesZipcode &&
      !!this.valuation() &&
      (!this.bookInfo()?.selectedArea || !!this.zipcodeProblem()),
  );
  protected readonly disclaimer = computed(() => (this.info() ? this.book.getDisclaimer() : ''));

  protected changeOptions(change: OptionsChange | readonly OptionRecord[]): void {
    if ('lastChange' in change) void this.book.updatePackagedViewOptionsChange(change);
  }
}
