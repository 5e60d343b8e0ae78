/*
 * Shows a picture and one translated sentence in place of an empty list, with a single flag
 * picking between the text for archived and for active records.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';

@Component({
  selector: 'photo-overlay-empty-list-display',
  imports: [TranslatePipe],
  template: `
    <img src="assets/images/add_user.svg" alt="" width="216" />
    <p>
      {{
        (isOnArchivedList()
          ? 'overlayManager.browserView.noRecords.archived'
          : 'overlayManager.browserView.noRecords.active'
        ) | translate
      }}
    </p>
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
export class PhotoOverlayEmptyListDisplayComponent {
  /**
   * Off unless set, so a page that leaves it out shows the text for active records.
   */
  readonly isOnArchivedList = input(false, { transform: flag });
}
