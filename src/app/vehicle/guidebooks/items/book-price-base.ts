import { Directive, OnInit, computed, input, output, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import type { MaskedSelectOption } from '@app/ui/choices/masked-select.component';
import { flag } from '@app/ui/input-transforms';
import { sameId } from '@app/vehicle/record/model/loose';
import type { Observable } from 'rxjs';
import { FetchStatus } from '../model/fetch-status';
import type { PackagedValuation, ValuedVehicle } from '../model/packaged-valuation';
import type { PricebarPrintValues } from './print-values';

export interface PricedBook {
  readonly packagedValuation: Observable<PackagedValuation<ValuedVehicle>>;
  readonly displayableStatii: readonly (FetchStatus | undefined)[];
  requestValues(): void;
  requestNewTrimSave(trim: string | number | null | undefined): void;
  updatePackagedViewSelectedVehicle(trim: string): void;
}

/** The value of one guidebook in a slot of the price bar. */
@Directive()
export abstract class BookPriceBase extends BaseComponent implements OnInit {
  readonly vin = input<string | null>();
  readonly readOnly = input(false, { transform: flag });
  readonly hideTrims = input(false, { transform: flag });
  readonly index = input<number | null>();
  /** Shown in place of the book's values of now. */
  readonly printValues = input<PricebarPrintValues | null>();

  readonly priceLoaded = output<{ book: string | undefined; price: number }>();
  readonly exportValues = output<PricebarPrintValues>();
  readonly requestSaveAppraisal = output<void>();

  /** Null while it loads. */
  protected readonly price = signal<number | null>(null);
  protected readonly trims = signal<readonly MaskedSelectOption[]>([]);
  protected readonly selectedTrim = signal<string | number | null>(null);
  protected readonly readOnlyTrim = signal('');
  protected readonly disclaimer = signal('');
  /** Raised by each package: what the book says of its choices is no signal. */
  protected readonly packages = signal(0);
  protected readonly sublabel = computed(() => this.printValues()?.label ?? this.describe());

  abstract readonly logo: string;
  protected abstract readonly book: PricedBook;
  private id: string | undefined;

  protected abstract currentValue(): number;

  ngOnInit(): void {
    this.takeUntilDestroyed(this.book.packagedValuation).subscribe((valuation) =>
      this.take(valuation),
    );
    const saved = this.printValues();
    if (saved) this.restore(saved);
    else this.book.requestValues();
  }

  protected changeTrim(trim: string): void {
    this.price.set(null);
    this.book.updatePackagedViewSelectedVehicle(trim);
  }

  protected isConfigured(): boolean {
    return true;
  }

  protected describe(): string {
    return '';
  }

  protected disclaimerOf(): string {
    return '';
  }

  protected exported(): Partial<PricebarPrintValues> {
    return {};
  }

  private take({ status, id, vehicleInfo }: PackagedValuation<ValuedVehicle>): void {
    if (status === FetchStatus.FETCHING) this.price.set(null);
    if (!this.book.displayableStatii.includes(status)) return;
    this.packages.update((count) => count + 1);

    const isComplete = status === FetchStatus.COMPLETE && !!vehicleInfo && this.isConfigured();
    if (isComplete) {
      const { trims, selectedTrim } = vehicleInfo;
      this.id = id;
      this.trims.set(trims);
      this.selectedTrim.set(selectedTrim);
      const trim = trims.find(({ value }) => sameId(value, selectedTrim));
      this.readOnlyTrim.set(String(trim?.label ?? ''));
      this.disclaimer.set(this.disclaimerOf());
      if (!this.printValues()) this.book.requestNewTrimSave(selectedTrim);
    }
    this.setPrice(isComplete ? this.currentValue() : 0);
    this.later(() =>
      this.exportValues.emit({
        book: this.id,
        index: this.index(),
        price: this.price() ?? 0,
        readOnly: true,
        readOnlyTrim: this.readOnlyTrim(),
        ...this.exported(),
      }),
    );
  }

  private restore({ price, readOnlyTrim = '', disclaimer = '' }: PricebarPrintValues): void {
    this.setPrice(price);
    this.readOnlyTrim.set(readOnlyTrim);
    this.disclaimer.set(disclaimer);
  }

  private setPrice(price: number): void {
    this.later(() => {
      this.price.set(price);
      this.priceLoaded.emit({ book: this.id, price });
    });
  }

  /** An output mustn't speak while the bar is still being drawn, nor after its end. */
  private later(run: () => void): void {
    const timer = setTimeout(run);
    this.destroyed$.subscribe(() => clearTimeout(timer));
  }
}
