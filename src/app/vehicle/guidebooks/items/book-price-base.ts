/*
 * Follows one book's stream of packaged values and turns each package into what a slot of the
 * price bar shows and reports. A subclass supplies the book and may override when a slot counts as
 * configured, how it is described and what it exports. On start the slot either restores printed
 * values or subscribes and asks the book for its values. Each displayable package sets the price
 * at once, and the outputs follow in a later task.
 */
import { Directive, OnInit, computed, inject, input, output, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import type { TrimVin } from '@app/core/platform/vin';
import type { MaskedSelectOption } from '@app/ui/choices/masked-select.component';
import { flag } from '@app/ui/input-transforms';
import { sameId } from '@app/vehicle/record/model/loose';
import { GuidebookService } from '../books/guidebook.service';
import { BOOKS } from '../model/books';
import { FetchStatus } from '../model/fetch-status';
import type { Guidebook } from '../model/guidebook';
import type { PackagedValuation, ValuedVehicle } from '../model/packaged-valuation';
import type { PricebarPrintValues } from './print-values';

/** The value of one guidebook in a slot of the price bar. */
@Directive()
export abstract class BookPriceBase extends BaseComponent implements OnInit {
  readonly market = input<string | null>();
  readonly condition = input<string | null>();
  readonly vin = input<TrimVin | null>();
  readonly readOnly = input(false, { transform: flag });
  readonly hideTrims = input(false, { transform: flag });
  readonly index = input<number | null>();
  /** Shown in place of the book's values of now. */
  readonly printValues = input<PricebarPrintValues | null>();

  /**
   * The price is 0 where the book has none, so listeners can't tell that apart from a real 0.
   */
  readonly priceLoaded = output<{ book: string | undefined; price: number }>();
  readonly exportValues = output<PricebarPrintValues>();
  readonly requestSaveAppraisal = output<void>();

  /** Null while it loads, undefined when there is none. */
  protected readonly price = signal<number | null | undefined>(null);
  protected readonly hasFailed = signal(false);
  protected readonly trims = signal<readonly MaskedSelectOption[]>([]);
  protected readonly selectedTrim = signal<string | number | null>(null);
  protected readonly readOnlyTrim = signal('');
  protected readonly disclaimer = signal('');
  /** Raised by each package: what the book says of its choices is no signal. */
  private readonly packages = signal(0);
  protected readonly sublabel = computed(() => this.printValues()?.label ?? this.describe());

  /**
   * Subclasses set this in a field initializer, which runs after this class's constructor, so it
   * mustn't be read while constructing.
   */
  protected abstract readonly book: Guidebook;
  private readonly guidebookService = inject(GuidebookService);
  /**
   * The id of the last complete package; later incomplete ones leave it in place.
   */
  private id: string | undefined;

  /** What was chosen on the book's own page goes before what the slot was set up with. */
  protected readonly selectedCondition = computed(() => {
    this.packages();
    // Read just to depend on it: without this the condition would stay cached when a new package
    // changes the book's choice.
    const hasConditions = this.book.hasConditions(this.market());
    // An empty choice falls through to the slot's own condition as well.
    return (hasConditions && this.book.getBookCondition()) || this.condition();
  });

  get logo(): string {
    return BOOKS[this.book.name].logo;
  }

  ngOnInit(): void {
    const saved = this.printValues();
    // A printed slot never subscribes, so live values can't overwrite what was saved.
    if (saved) {
      this.restore(saved);
      return;
    }
    // Subscribed before the request, so an answer given at once isn't missed.
    this.takeUntilDestroyed(this.book.packagedValuation).subscribe((valuation) =>
      this.take(valuation),
    );
    this.book.requestValues();
  }

  protected changeTrim(trim: string): void {
    // Shows the slot as loading until the book publishes values for the new trim.
    this.price.set(null);
    this.book.updatePackagedViewSelectedVehicle(trim);
  }

  protected tryAgain(): void {
    this.guidebookService.retry.next();
  }

  /**
   * An unconfigured slot shows no price, even when the book has answered in full.
   */
  protected isConfigured(): boolean {
    return !!this.market();
  }

  protected describe(): string {
    const hasConditions = this.book.hasConditions(this.market());
    const condition = hasConditions ? this.selectedCondition() : null;
    return this.book.getMarketConditionDescriptor(this.market(), condition);
  }

  protected exported(): Partial<PricebarPrintValues> {
    return { label: this.sublabel() };
  }

  private take({
    status,
    id,
    vehicleInfo,
    hasFailed = false,
  }: PackagedValuation<ValuedVehicle>): void {
    if (status === FetchStatus.FETCHING) {
      // Reports wait for its next value.
      if (this.price() != null) this.exportValues.emit({ index: this.index() });
      // Cleared after the check above, which needs the old price: a slot already loading or
      // without a price doesn't announce the fetch again.
      this.price.set(null);
    }
    // Each book decides which statuses may be shown; others leave the slot as it is.
    if (!this.book.displayableStatii.includes(status)) return;
    // Raised before the price is worked out below, so that the condition is read afresh for it.
    this.packages.update((count) => count + 1);
    this.hasFailed.set(hasFailed);

    const isComplete = status === FetchStatus.COMPLETE && !!vehicleInfo && this.isConfigured();
    if (isComplete) {
      const { trims, selectedTrim } = vehicleInfo;
      this.id = id;
      this.trims.set(trims);
      this.selectedTrim.set(selectedTrim);
      const trim = trims.find(({ value }) => sameId(value, selectedTrim));
      // Empty when the selected trim isn't among those listed.
      this.readOnlyTrim.set(String(trim?.label ?? ''));
      this.disclaimer.set(this.book.getDisclaimer());
      this.book.requestNewTrimSave(selectedTrim);
    }
    // Anything short of complete gives undefined, which means no price, as opposed to null, which
    // means loading.
    this.setPrice(
      isComplete
        ? this.book.getTotalAdjustment(this.market(), this.selectedCondition())
        : undefined,
    );
    // Queued after the timer in setPrice, so priceLoaded speaks first. The values are read when it
    // runs, and a null price, left by a fetch begun meanwhile, goes out as unset. What exported()
    // returns is spread last and wins.
    this.later(() =>
      this.exportValues.emit({
        book: this.id,
        index: this.index(),
        price: this.price() ?? undefined,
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

  /** Shown at once, since a report is printed as soon as it is drawn. */
  private setPrice(price: number | undefined): void {
    this.price.set(price);
    this.later(() => this.priceLoaded.emit({ book: this.id, price: price ?? 0 }));
  }

  /** An output mustn't speak while the bar is still being drawn, nor after its end. */
  private later(run: () => void): void {
    const timer = setTimeout(run);
    // Clearing a timer that has already run does nothing, so finished ones needn't be
    // unsubscribed.
    this.destroyed$.subscribe(() => clearTimeout(timer));
  }
}
