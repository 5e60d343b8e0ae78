/*
 * Shows any guidebook but `mmr`, where `name` decides both which service answers and which
 * features the page has. The computed values read the valuation through `info()` and `bookInfo()`
 * of the base class, translate the chosen condition or sales type into its abbreviation, and pick
 * the matching amounts. Until a valuation is there they give undefined or empty text rather than
 * fail. Changes of options take the other way, through the handlers to the same service.
 */
import { Component, Injector, computed, inject, input, signal } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { MaskedSelectComponent } from '@app/ui/choices/masked-select.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { flag } from '@app/ui/input-transforms';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { BOOK_SERVICES } from '../books/book-services';
import { BookViewBase } from '../controls/book-view.base';
import { GuidebookAdjusterComponent } from '../controls/guidebook-adjuster.component';
import { GuidebookErrorBannerComponent } from '../controls/guidebook-error-banner.component';
import { ValueTableComponent } from '../controls/value-table.component';
import { BOOKS, type BookName } from '../model/books';
import type { TableGuidebook } from '../model/guidebook';
import type { OptionRecord, OptionsChange, VehicleInfo } from '../model/packaged-valuation';
import { CurrencyOrNaPipe } from '../price-bar/parts/currency-or-na.pipe';
import { NumberOrNaPipe } from '../price-bar/parts/number-or-na.pipe';
import { GuidebookEquipmentComponent } from './guidebook-equipment.component';

/** The page of a book whose values depend on a condition and on options. */
@Component({
  selector:
    'table-page, black-book-guidebook, canadian-black-book-guidebook, kelley-blue-book-guidebook, nada-guidebook',
  imports: [
    CurrencyOrNaPipe,
    GuidebookAdjusterComponent,
    GuidebookEquipmentComponent,
    GuidebookErrorBannerComponent,
    LabelPipe,
    LoaderComponent,
    MaskedSelectComponent,
    NumberOrNaPipe,
    TranslatePipe,
    ValueTableComponent,
  ],
  templateUrl: './table-page.component.html',
  styleUrl: './table-page.component.scss',
})
export class TablePageComponent extends BookViewBase<VehicleInfo> {
  readonly name = input.required<Exclude<BookName, 'mmr'>>();
  readonly readOnly = input(false, { transform: flag });

  /**
   * Kept because `inject` works only during construction, when the required `name` can't be read
   * yet; `book` asks it later.
   */
  private readonly injector = inject(Injector);
  /**
   * An appraisal that isn't there counts as estimated too, as the negation of undefined is true.
   */
  private readonly isEstimated = inject(AppraisalStore).selectSignal(
    ({ appraisal }) => !appraisal?.isDetailedCondition,
  );
  protected readonly features = computed(() => BOOKS[this.name()]);
  protected readonly editOptions = signal(false);
  protected readonly selectedSalesType = signal('Retail');

  protected readonly selectedCondition = computed(() => this.book.getStartingCondition());
  /**
   * The service gives the condition's value, but the amounts are keyed by its abbreviation, so the
   * condition has to be found first.
   */
  protected readonly adjustedValues = computed(() => {
    const value = this.selectedCondition();
    const condition = this.book.conditions.find((each) => each.value === value);
    return this.info()?.allConditionAdjustedValues[condition?.abbreviation ?? ''];
  });
  protected readonly salesValues = computed(() => {
    // The empty object lets the destructuring work while there is no book info; the result is then
    // undefined.
    const { salesTypes } = this.bookInfo() ?? {};
    const type = salesTypes?.find(({ value }) => value === this.selectedSalesType());
    return type && this.info()?.allMarketAdjustedValues[type.abbreviation];
  });
  protected readonly optionalEquipment = computed(() =>
    (this.info()?.availableAndSelectedOptions ?? [])
      .filter(({ isSelected }) => isSelected)
      .map(({ name }) => name)
      .join(', '),
  );
  protected readonly standardEquipment = computed(() => {
    const equipment = this.info()?.standardEquipment;
    // The equipment comes as a text or as a list; both end up as one text, and a missing one stays
    // undefined.
    return typeof equipment === 'string' ? equipment : equipment?.join(', ');
  });
  protected readonly lines = computed(() => {
    const values = this.info()?.additionalValues ?? {};
    // A feature line holds keys, not amounts. With `money: 'a'` and `additionalValues` of `{ a:
    // 500 }` the line gets 500; a line without `money` or `numbers` keeps that part undefined.
    return this.features().lines.map(({ label, money, numbers }) => ({
      label,
      money: money && values[money],
      numbers: numbers?.map((key) => values[key]),
    }));
  });
  protected readonly asksForGrade = computed(
    () => this.isEstimated() && !!this.features().asksForGrade,
  );
  protected readonly zipcodeProblem = computed(() => this.book.zipcodeProblemOf(this.valuation()));

  protected get book(): TableGuidebook {
    return this.injector.get<TableGuidebook>(BOOK_SERVICES[this.name()]);
  }

  protected toggleOptions(): void {
    // On a read-only appraisal the toggle does nothing, so the options stay closed.
    if (!this.book.isAppraisalReadOnly) this.editOptions.update((isOpen) => !isOpen);
  }

  protected handleOptionsChange(change: OptionsChange | readonly OptionRecord[]): void {
    // The event may also carry a plain list of records, which has no `lastChange` and is ignored
    // here.
    if ('lastChange' in change) void this.book.updatePackagedViewOptionsChange(change);
  }
}
