/*
 * Draws a picture with a line of text below it, for a list that has nothing to show.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

@Component({
  selector: 'empty-record-list, photo-overlay-empty-list-display, vdp-templates-empty-list-display',
  imports: [TranslatePipe],
  template: `
    <img src="assets/images/add_user.svg" alt="" width="216" />
    <p>{{ text() | translate }}</p>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
      justify-items: center;
      padding: var(--space-6);
      text-align: center;
    }
  `,
})
export class EmptyRecordListComponent {
  /**
   * A translation key, since the template sends it through the translate pipe.
   */
  readonly text = input.required<string>();
}
