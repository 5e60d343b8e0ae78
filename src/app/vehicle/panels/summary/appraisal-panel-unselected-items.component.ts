/*
 * Prints the names of denied items as one comma-separated line, which is hidden on screen and
 * appears on paper.
 */
import { Component, input } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { or } from '@app/ui/input-transforms';

/** On paper, what was answered with "no" takes one line. */
@Component({
  selector: 'appraisal-panel-unselected-items',
  imports: [LabelPipe],
  template: `{{ 'notSelected' | label }} {{ items().join(', ') }}`,
  styles: `
    :host {
      display: none;
    }

    @media print {
      :host(:not([hidden])) {
        display: block;
        color: var(--color-black);
        font-size: 8px;
      }
    }
  `,
  host: { '[hidden]': '!items().length' },
})
export class AppraisalPanelUnselectedItemsComponent {
  /**
   * When the list is empty the host gets the hidden attribute. The print rule excludes hidden
   * hosts, so the label isn't printed with nothing after it.
   */
  readonly items = input([], { transform: or<readonly string[]>([]) });
}
