/*
 * Heads a short list with its name and a link to the source list. Where the link leads is left to
 * the parent, which listens to `onSourceClick`.
 */
import { Component, input, output } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';

/** The name of a short list, and the way to the list that it is taken from. */
@Component({
  selector: 'marketplace-automation-dashboard-list-header',
  imports: [TextButtonComponent, LabelPipe, TranslatePipe],
  template: `
    <h3>{{ title() | translate }}</h3>
    <span class="source">
      {{ 'source' | label }}
      <text-button [label]="source()" fontSize="12px" (onClick)="onSourceClick.emit()" />
    </span>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-3);
      align-items: baseline;
      justify-content: space-between;
      padding: 8px 0;
    }

    h3 {
      font: 14px / 20px var(--font-medium);
    }

    .source {
      color: var(--color-dark-grey);
      font-size: 12px;
      line-height: 20px;
    }
  `,
  host: { '[attr.title]': 'null' },
})
export class MarketplaceAutomationDashboardListHeaderComponent {
  /**
   * Translated in the template, so a key is expected. The host's `title` attribute is cleared to
   * keep that key from appearing as a browser tooltip.
   */
  readonly title = input.required<string>();
  /**
   * Handed to the button as its label without passing through the translate pipe here.
   */
  readonly source = input.required<string>();

  readonly onSourceClick = output();
}
