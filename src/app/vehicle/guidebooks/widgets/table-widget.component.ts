/*
 * Serves several guidebooks with one card, picking the service by the name input. The chosen
 * market selects a set of adjusted values from info, and rows turns that set into table lines in
 * the order of valueKeys. Apart from selectedMarket, which can be written, the view state is
 * computed and follows the valuation, the book's info and the name. Changes to options go back to
 * the service.
 */
import { Component, Injector, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { BOOK_SERVICES } from '../books/book-services';
import { GuidebookErrorBannerComponent } from '../controls/guidebook-error-banner.component';
import { BOOKS, type BookName } from '../model/books';
import type { TableGuidebook } from '../model/guidebook';
import type { OptionRecord, OptionsChange, VehicleInfo } from '../model/packaged-valuation';
import { BookWidgetBase } from './book-widget-base';
import { GuidebookWidgetKeyValuesComponent } from './guidebook-widget-key-values.component';
import { GuidebookWidgetStandardEquipmentComponent } from './guidebook-widget-standard-equipment.component';
import { GuidebookWidgetTrimSelectorComponent } from './guidebook-widget-trim-selector.component';
import {
  GuidebookWidgetValuationTableComponent,
  type WidgetRow,
} from './guidebook-widget-valuation-table.component';
import { GuidebookWidgetVehicleOptionsComponent } from './guidebook-widget-vehicle-options.component';
import { GuidebookWidgetZipcodeFieldComponent } from './guidebook-widget-zipcode-field.component';
import { GuidebookWidgetComponent } from './guidebook-widget.component';

/** A book with markets, of which the card shows one. */
@Component({
  selector:
    'table-widget, blackbook-widget, canadian-blackbook-widget, kelley-blue-book-widget, nada-widget',
  imports: [
    GuidebookErrorBannerComponent,
    GuidebookWidgetComponent,
    GuidebookWidgetKeyValuesComponent,
    GuidebookWidgetStandardEquipmentComponent,
    GuidebookWidgetTrimSelectorComponent,
    GuidebookWidgetValuationTableComponent,
    GuidebookWidgetVehicleOptionsComponent,
    GuidebookWidgetZipcodeFieldComponent,
    LoaderComponent,
    TranslatePipe,
  ],
  templateUrl: './table-widget.component.html',
})
export class TableWidgetComponent extends BookWidgetBase<VehicleInfo> {
  /**
   * Required, so it cannot be read while the class is being constructed. MMR is excluded because
   * its data has another shape and its own widget.
   */
  readonly name = input.required<Exclude<BookName, 'mmr'>>();

  private readonly injector = inject(Injector);
  protected readonly usesZipcode = computed(() => !!BOOKS[this.book.name].usesZipcode);

  /**
   * Starts at the book's default market, or '' if there is none, and can be overwritten by a
   * choice. That choice lasts until a signal read here changes, such as name, which brings the
   * default back.
   */
  protected readonly selectedMarket = linkedSignal(
    () => this.book.getDefaultMarketObject()?.abbreviation ?? '',
  );
  /**
   * Undefined while info is missing or when it has no entry for the selected market; rows copes
   * with both.
   */
  protected readonly adjustments = computed(
    () => this.info()?.allMarketAdjustedValues[this.selectedMarket()],
  );
  /**
   * Markets come first, then the sales types. A sales type keeps only its label and takes 'retail'
   * as its value.
   */
  protected readonly markets = computed(() => [
    ...(this.bookInfo()?.formattedMarkets ?? []),
    ...(this.bookInfo()?.formattedSalesTypes ?? []).map(({ label }) => ({
      value: 'retail',
      label,
    })),
  ]);
  /**
   * The keys alone decide which rows exist. With two valueKeys and no adjustments for the market,
   * there are still two rows, each with empty values, so the table keeps its shape.
   */
  protected readonly rows = computed((): WidgetRow[] =>
    (this.info()?.valueKeys ?? []).map((key) => ({
      key,
      values: this.adjustments()?.[key] ?? {},
    })),
  );
  protected readonly zipcodeProblem = computed(() => this.book.zipcodeProblemOf(this.valuation()));
  /**
   * Stays false until a valuation exists, so nobody is asked too early. From then on, for a book
   * that uses zip codes, either a missing area or a reported problem is enough.
   */
  protected readonly needsZipcode = computed(
    () =>
      this.usesZipcode() &&
      !!this.valuation() &&
      (!this.bookInfo()?.selectedArea || !!this.zipcodeProblem()),
  );
  protected readonly disclaimer = computed(() => (this.info() ? this.book.getDisclaimer() : ''));

  /**
   * A getter and not a field, because name is not yet set when fields are initialised. Reading
   * name here also makes each computed that uses book follow a change of name.
   */
  protected get book(): TableGuidebook {
    return this.injector.get<TableGuidebook>(BOOK_SERVICES[this.name()]);
  }

  /**
   * Only a change object holding lastChange reaches the service; a plain option list is ignored.
   */
  protected changeOptions(change: OptionsChange | readonly OptionRecord[]): void {
    if ('lastChange' in change) void this.book.updatePackagedViewOptionsChange(change);
  }
}
