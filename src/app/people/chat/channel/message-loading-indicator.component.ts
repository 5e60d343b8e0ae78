/*
 * Shows a translated text beside a spinner for as long as its one input is true, and otherwise
 * leaves its host element empty.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { flag } from '@app/ui/input-transforms';

@Component({
  selector: 'message-loading-indicator',
  imports: [SimpleSpinnerComponent, TranslatePipe],
  template: `
    @if (loading()) {
      <div>{{ 'connecting' | translate }} <simple-spinner /></div>
    }
  `,
  styles: `
    div {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      justify-content: center;
      margin-top: var(--space-2);
      color: var(--color-gray);
    }
  `,
})
export class MessageLoadingIndicatorComponent {
  /**
   * False unless the parent sets it, so a message without this input shows no spinner.
   */
  readonly loading = input(false, { transform: flag });
}
