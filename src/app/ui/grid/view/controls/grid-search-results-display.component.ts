/*
 * Turns a number of records into a translated text, with one key for the singular and one for the
 * plural.
 */
import { Component, computed, input } from '@angular/core';
import { isSingular } from '@app/core/common/count-text';
import { Translatable } from '@app/core/common/translatable';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { numberDisplay } from '@app/core/utils/numbers';
import { or } from '@app/ui/input-transforms';

const SINGULAR = 'grid.searchResultsDisplay.default.singular';
const PLURAL = 'grid.searchResultsDisplay.default.plural';

/** How many records match. */
@Component({
  selector: 'grid-search-results-display',
  imports: [TranslationComponent],
  template: `<translation [t]="count()" />`,
  styles: `
    :host {
      display: block;
      font-size: 12px;
    }
  `,
})
export class GridSearchResultsDisplayComponent {
  readonly total = input<number | null>();
  /**
   * The key is given twice because the initial value doesn't pass through the transform, which
   * sees bound values only.
   */
  readonly singularTranslationKey = input(SINGULAR, { transform: or(SINGULAR) });
  readonly pluralTranslationKey = input(PLURAL, { transform: or(PLURAL) });

  protected readonly count = computed(() => {
    // A total that is null or undefined counts as 0.
    const total = this.total() ?? 0;
    const key = isSingular(total) ? this.singularTranslationKey() : this.pluralTranslationKey();
    // The formatted number is only for the text; the key was chosen by the raw one.
    return new Translatable(key, { count: numberDisplay(total) });
  });
}
