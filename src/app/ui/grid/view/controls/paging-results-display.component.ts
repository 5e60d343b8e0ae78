/*
 * Turns a pager into the translated line that tells which records are on the page, recomputed
 * whenever the pager or the translation key changes. Without a pager the translation gets null.
 */
import { Component, computed, input } from '@angular/core';
import { Translatable, TranslatableParams } from '@app/core/common/translatable';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { numberDisplay } from '@app/core/utils/numbers';
import { or } from '@app/ui/input-transforms';
import type { Pager } from '../../model/pager';

const PAGE_AND_TOTAL = 'grid.searchResultsDisplay.default.pageAndTotal';

/** Which records of how many the page shows. */
@Component({
  selector: 'paging-results-display',
  imports: [TranslationComponent],
  template: `<translation [t]="range()" />`,
  styles: `
    :host {
      display: block;
      font-size: 12px;
      white-space: nowrap;
    }
  `,
  // A search changes the records far from where it is typed.
  host: { role: 'status' },
})
export class PagingResultsDisplayComponent {
  readonly pager = input<Pager | null>();
  readonly translationKey = input(PAGE_AND_TOTAL, { transform: or(PAGE_AND_TOTAL) });

  protected readonly range = computed(() => {
    const pager = this.pager();
    return pager ? new Translatable(this.translationKey(), rangeOf(pager)) : null;
  });
}

function rangeOf(pager: Pager): TranslatableParams {
  // Without this a total of 0 would read as records 1 to 0.
  if (!pager.total) return { firstOnPage: 0, lastOnPage: 0, total: 0 };
  // The record index counts from 0, the text from 1.
  const firstOnPage = (pager.recordIndex ?? 0) + 1;
  // The last page may be short: index 50, 25 per page and a total of 60 give 51 to 60.
  const lastOnPage = Math.min(firstOnPage + pager.pageSize - 1, pager.total);
  // An uncounted list names the end of this page with a plus, such as 50+, in place of its total.
  const total = pager.isUncounted ? `${numberDisplay(lastOnPage)}+` : numberDisplay(pager.total);
  return { firstOnPage, lastOnPage, total };
}
