/*
 * Shows the auctions' market report for the open vehicle, with a grade that can be adjusted.
 * `BookViewBase` supplies the valuation and its info; the values and the grade shown are derived
 * from them.
 */
import { Component, computed, inject, input } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { MaskedSelectComponent } from '@app/ui/choices/masked-select.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { flag } from '@app/ui/input-transforms';
import { type MmrVehicleInfo, MmrService } from '../books/mmr.service';
import { BookViewBase } from '../controls/book-view.base';
import { GuidebookAdjusterComponent } from '../controls/guidebook-adjuster.component';
import { GuidebookErrorBannerComponent } from '../controls/guidebook-error-banner.component';
import { CurrencyOrNaPipe } from '../price-bar/parts/currency-or-na.pipe';
import { NumberOrNaPipe } from '../price-bar/parts/number-or-na.pipe';

/**
 * Doesn't build on `TablePageBase` as the pages of the other books do: the `mmr` entry in `BOOKS`
 * has neither condition markets nor lines. In the styles, `min(100%, 300px)` lets a column shrink
 * in a narrow place: with 250px of room it becomes 250px wide, where a fixed 300px would overflow.
 */
@Component({
  selector: 'manheim-guidebook',
  imports: [
    LabelPipe,
    CurrencyOrNaPipe,
    GuidebookAdjusterComponent,
    GuidebookErrorBannerComponent,
    LoaderComponent,
    MaskedSelectComponent,
    NumberOrNaPipe,
    TranslatePipe,
  ],
  templateUrl: './manheim-guidebook.component.html',
  styles: `
    :host {
      position: relative;
      display: block;
      min-height: 280px;
    }

    .columns {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 300px), 1fr));
      gap: var(--space-6);
      padding: var(--space-4);
    }

    dl {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: var(--space-2) var(--space-4);
      align-content: start;
    }

    dt {
      font-family: var(--font-medium);
    }

    dd {
      text-align: right;
    }

    h3 {
      font-family: var(--font-medium);
    }

    .grades {
      display: flex;
      justify-content: flex-end;
    }

    .row {
      display: flex;
      justify-content: space-between;
      padding: var(--space-2) 0;
    }

    .total-row {
      border-top: 1px solid var(--color-iron);
      font-family: var(--font-bold);
    }
  `,
})
export class ManheimGuidebookComponent extends BookViewBase<MmrVehicleInfo> {
  readonly readOnly = input(false, { transform: flag });

  /**
   * Set once the constructor of `BookViewBase` has finished, so code there can't read it yet.
   */
  protected readonly book = inject(MmrService);
  /**
   * Undefined until the info has come. `selectedGrade` falls back on its `averageGrade`: with no
   * grade chosen and an average of 35 it gives 35, which stands for 3.5; a chosen 42 wins over
   * that. A chosen 0 counts as no choice, and without either the result is null.
   */
  protected readonly values = computed(() => this.info()?.allAdjustedValues);

  /** In tenths; that of the market until the user has chosen one. */
  protected readonly selectedGrade = computed(
    () => this.valuation()?.triggerValues?.grade || (this.values()?.averageGrade ?? null),
  );
}
