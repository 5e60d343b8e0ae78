import { Directive, computed, input } from '@angular/core';
import { BookPriceBase, type PricedBook } from './book-price-base';
import type { PricebarPrintValues } from './print-values';

interface MarketBook extends PricedBook {
  getTotalAdjustment(market?: string | null, condition?: string | null): number;
  getBookCondition(): string | null;
  getMarketConditionDescriptor(market?: string | null, condition?: string | null): string;
}

/** A book whose slots stand for a market and a condition. */
@Directive()
export abstract class MarketPriceBase extends BookPriceBase {
  readonly market = input<string | null>();
  readonly condition = input<string | null>();

  protected abstract override readonly book: MarketBook;

  /** What was chosen on the book's own page goes before what the slot was set up with. */
  protected readonly selectedCondition = computed(() => {
    this.packages();
    return (this.hasConditions() && this.book.getBookCondition()) || this.condition();
  });

  /** The market's values differ by the condition of the vehicle. */
  protected abstract hasConditions(): boolean;

  protected override isConfigured(): boolean {
    return !!this.market();
  }

  protected currentValue(): number {
    return this.book.getTotalAdjustment(this.market(), this.selectedCondition());
  }

  protected override describe(): string {
    const condition = this.hasConditions() ? this.selectedCondition() : null;
    return this.book.getMarketConditionDescriptor(this.market(), condition);
  }

  protected override exported(): Partial<PricebarPrintValues> {
    return { label: this.sublabel() };
  }
}
