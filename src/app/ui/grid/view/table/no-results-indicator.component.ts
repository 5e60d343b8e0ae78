/*
 * Shows one translated line for an empty list, with a standard text to fall back on.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { or } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';

/**
 * A translation key, used both while the label isn't bound and as the fallback given to the
 * transform.
 */
const NOTHING_FOUND = 'noMatchingRecordsFound';

@Component({
  selector: 'no-results-indicator',
  imports: [TranslatePipe],
  template: `{{ label() | translate }}`,
  styles: `
    :host {
      display: block;
      padding: 25px;
      font-size: 12px;
      text-align: center;
    }
  `,
})
export class NoResultsIndicatorComponent {
  readonly label = input(NOTHING_FOUND, { transform: or<UiText>(NOTHING_FOUND) });
}
