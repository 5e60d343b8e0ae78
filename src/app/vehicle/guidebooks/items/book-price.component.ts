/*
 * Shows and reports the value of whichever book its name input picks, with the differences between
 * books read from a table of features instead of subclasses. Packages from the book's stream set
 * the price and the valued vehicle; trim label and disclaimer are computed from that vehicle
 * unless printed values replace them. Start-up takes one of two ways: printed values are shown as
 * they are, or the slot subscribes and asks the book. Outputs are put off to a later task so that
 * parents aren't told in the middle of drawing.
 */
import {
  Component,
  Injector,
  OnInit,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import type { TrimVin } from '@app/core/platform/vin';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { flag } from '@app/ui/input-transforms';
import { sameId } from '@app/vehicle/record/model/loose';
import { BOOK_SERVICES } from '../books/book-services';
import { GuidebookService } from '../books/guidebook.service';
import { BOOKS, type BookName } from '../model/books';
import { FetchStatus } from '../model/fetch-status';
import type { Guidebook } from '../model/guidebook';
import type { PackagedValuation, ValuedVehicle } from '../model/packaged-valuation';
import { PricebarItemLogoHeaderComponent } from '../price-bar/parts/pricebar-item-logo-header.component';
import { PricebarItemTrimsComponent } from '../price-bar/parts/pricebar-item-trims.component';
import { PricebarItemComponent } from '../price-bar/parts/pricebar-item.component';
import type { PricebarPrintValues } from './print-values';

/** The value of one guidebook in a slot of the price bar. */
@Component({
  selector:
    'book-price, blackbook-price, canadian-blackbook-price, kelley-blue-book-price, mmr-price, nada-price',
  imports: [
    PricebarItemComponent,
    PricebarItemLogoHeaderComponent,
    PricebarItemTrimsComponent,
    TextButtonComponent,
  ],
  templateUrl: './book-price.component.html',
  styleUrl: './book-price.component.scss',
  host: { '[attr.data-qa]': 'name()' },
})
export class BookPriceComponent extends BaseComponent implements OnInit {
  /**
   * A required input throws when read before it is bound, so nothing may ask for the name or the
   * book during construction.
   */
  readonly name = input.required<BookName>();
  readonly market = input<string | null>();
  readonly condition = input<string | null>();
  readonly vin = input<TrimVin | null>();
  readonly readOnly = input(false, { transform: flag });
  readonly hideTrims = input(false, { transform: flag });
  readonly index = input<number | null>();
  /** Shown in place of the book's values of now. */
  readonly printValues = input<PricebarPrintValues | null>();

  readonly priceLoaded = output<{ book: string | undefined; price: number }>();
  readonly exportValues = output<PricebarPrintValues>();
  readonly requestSaveAppraisal = output<void>();

  private readonly injector = inject(Injector);
  private readonly guidebookService = inject(GuidebookService);

  /** Null while it loads, undefined when there is none. */
  protected readonly price = signal<number | null | undefined>(null);
  protected readonly hasFailed = signal(false);
  /** As the book valued it last. */
  protected readonly vehicle = signal<ValuedVehicle | null>(null);
  protected readonly features = computed(() => BOOKS[this.name()]);
  protected readonly readOnlyTrim = computed(() => {
    // The empty object lets the destructuring work before a vehicle has been valued.
    const { trims, selectedTrim } = this.vehicle() ?? {};
    const trim = trims?.find(({ value }) => sameId(value, selectedTrim));
    // A printed trim wins even when it is an empty string, since ?? gives way just to null and
    // undefined.
    return this.printValues()?.readOnlyTrim ?? String(trim?.label ?? '');
  });
  /**
   * Without printed text, the book is asked for its disclaimer once a vehicle is there; until then
   * it is empty.
   */
  protected readonly disclaimer = computed(
    () => this.printValues()?.disclaimer ?? (this.vehicle() ? this.book.getDisclaimer() : ''),
  );
  private readonly hasConditions = computed(() => this.book.hasConditions(this.market()));
  /** What was chosen on the book's own page goes before what the slot was set up with. */
  private readonly selectedCondition = computed(
    () => (this.hasConditions() && this.book.getBookCondition()) || this.condition(),
  );
  protected readonly sublabel = computed(() => {
    // Some books need the condition named although their market has no conditions of its own. For
    // the rest null is passed, so the slot's condition isn't mentioned where it doesn't count.
    const isNamed = this.hasConditions() || this.features().needsCondition;
    const condition = isNamed ? this.selectedCondition() : null;
    return (
      this.printValues()?.label ?? this.book.getMarketConditionDescriptor(this.market(), condition)
    );
  });
  /**
   * Taken from the last complete package, and unset for a printed slot.
   */
  private id: string | undefined;

  ngOnInit(): void {
    const printed = this.printValues();
    // Returning here keeps a printed slot off the book's stream.
    if (printed) {
      this.setPrice(printed.price);
      return;
    }
    this.takeUntilDestroyed(this.book.packagedValuation).subscribe((valuation) =>
      this.take(valuation),
    );
    // Asked after subscribing, so that an immediate answer reaches this slot too.
    this.book.requestValues();
  }

  protected changeTrim(trim: string): void {
    // Null puts the slot back to loading; the next displayable package sets a price again.
    this.price.set(null);
    this.book.updatePackagedViewSelectedVehicle(trim);
  }

  protected tryAgain(): void {
    this.guidebookService.retry.next();
  }

  private get book(): Guidebook {
    // Looked up on each use because the name isn't known in a field initializer.
    return this.injector.get<Guidebook>(BOOK_SERVICES[this.name()]);
  }

  private isConfigured(): boolean {
    // A book that lists no market conditions has nothing to set up, so its slot is always ready.
    if (!this.book.marketConditions.length) return true;
    // With a market but no condition, the slot is ready for a book that doesn't need one; for a
    // book that does, it shows no price.
    return !!this.market() && (!!this.condition() || !this.features().needsCondition);
  }

  private take({ status, id, vehicleInfo, hasFailed = false }: PackagedValuation<ValuedVehicle>) {
    if (status === FetchStatus.FETCHING) {
      // Reports wait for its next value.
      if (this.price() != null) this.exportValues.emit({ index: this.index() });
      // The test above relies on the old price, so this comes after it; a repeated fetch status
      // then emits nothing more.
      this.price.set(null);
    }
    // Statuses the book doesn't list as displayable change neither price nor failure flag.
    if (!this.book.displayableStatii.includes(status)) return;
    this.hasFailed.set(hasFailed);
    if (status === FetchStatus.COMPLETE && vehicleInfo && this.isConfigured()) {
      this.id = id;
      // Setting the vehicle is what refreshes the trim label and the disclaimer, which the export
      // below reads.
      this.vehicle.set(vehicleInfo);
      this.book.requestNewTrimSave(vehicleInfo.selectedTrim);
      this.setPrice(this.book.getTotalAdjustment(this.market(), this.selectedCondition()));
    } else {
      // Vehicle and id stay from the last complete package; the price alone goes to undefined.
      this.setPrice(undefined);
    }
    // Reads the signals when the timer fires, so the report matches the slot at that moment. For a
    // book not quoted on reports, false is spread, which adds no disclaimer key.
    this.later(() =>
      this.exportValues.emit({
        book: this.id,
        index: this.index(),
        price: this.price() ?? undefined,
        label: this.sublabel(),
        readOnly: true,
        readOnlyTrim: this.readOnlyTrim(),
        ...(this.features().isQuotedOnReports && { disclaimer: this.disclaimer() }),
      }),
    );
  }

  /** Shown at once, since a report is printed as soon as it is drawn. */
  private setPrice(price: number | undefined): void {
    this.price.set(price);
    // Listeners get 0 for a missing price, while the slot itself keeps undefined.
    this.later(() => this.priceLoaded.emit({ book: this.id, price: price ?? 0 }));
  }

  /** An output mustn't speak while the bar is still being drawn, nor after its end. */
  private later(run: () => void): void {
    const timer = setTimeout(run);
    // Without this, a slot removed before its timer fires would emit on a destroyed output, which
    // Angular answers with an error.
    this.destroyed$.subscribe(() => clearTimeout(timer));
  }
}
