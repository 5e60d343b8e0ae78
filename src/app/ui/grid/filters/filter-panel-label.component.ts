/*
 * Shows a label with a spinner beside it while isLoading is set. The spinner sits inside the block
 * that depends on the label, so without a label nothing is drawn, even during loading.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { flag } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';

@Component({
  selector: 'filter-panel-label',
  imports: [SimpleSpinnerComponent, TranslationComponent],
  template: `
    @if (label()) {
      <div class="label">
        <translation [t]="label()" />
        @if (isLoading()) {
          <simple-spinner />
        }
      </div>
    }
  `,
  styles: `
    .label {
      display: flex;
      align-items: center;
      gap: var(--space-2);
    }
  `,
})
export class FilterPanelLabelComponent {
  readonly label = input<UiText>();
  readonly isLoading = input(false, { transform: flag });
}
