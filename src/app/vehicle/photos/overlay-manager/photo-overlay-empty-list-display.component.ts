/*
 * Fills the place of an empty overlay list with a picture and a text that depends on whether the
 * archived or the active list is shown.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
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
  styleUrl: '../../../ui/records/empty-list.scss',
})
export class PhotoOverlayEmptyListDisplayComponent {
  /**
   * Left unset, the text for the active list appears.
   */
  readonly isOnArchivedList = input(false, { transform: flag });
}
