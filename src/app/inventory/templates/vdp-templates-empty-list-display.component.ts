/*
 * Shows a picture and a translated message in place of an empty list of templates.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';

@Component({
  selector: 'vdp-templates-empty-list-display',
  imports: [TranslatePipe],
  template: `
    <img src="assets/images/add_user.svg" alt="" width="216" />
    <p>
      {{
        'templateBuilder.vdp.browserView.noTemplatesYet.' +
          (isOnArchivedList() ? 'archived' : 'active') | translate
      }}
    </p>
  `,
  styleUrl: '../../ui/records/empty-list.scss',
})
export class VdpTemplatesEmptyListDisplayComponent {
  /**
   * Chooses the end of the translation key, 'archived' or 'active', so the translations need an
   * entry for both.
   */
  readonly isOnArchivedList = input(false, { transform: flag });
}
