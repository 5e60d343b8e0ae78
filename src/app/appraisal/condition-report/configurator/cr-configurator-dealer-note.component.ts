/*
 * Draws a checkbox and, while the appraisal's `dealerNoteEnabled` is truthy, a text area for the
 * note itself. The template reads the appraisal from the store and sends changes to
 * `CrDataService`, so the component keeps no copy of its own. Nothing is drawn while the store has
 * no appraisal.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import { NoteDirective } from '@app/vehicle/record/sections/note.directive';
import type { NoteField } from '@app/vehicle/record/sections/note-fields';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { CrDataService } from '../cr-data.service';

@Component({
  selector: 'cr-configurator-dealer-note',
  imports: [CheckboxComponent, FormsModule, NoteDirective, TranslatePipe],
  template: `
    @if (appraisal(); as appraisal) {
      <checkbox
        ngContentLabel
        [disabled]="readOnly().isReadOnly"
        [ngModel]="!!appraisal.dealerNoteEnabled"
        (ngModelChange)="settings.setDealerNoteProps({ dealerNoteActive: $event })"
      >
        {{ 'addDealerNote' | translate }}
        <span class="hint">({{ 'onlyConditionReport' | translate }})</span>
      </checkbox>
      @if (appraisal.dealerNoteEnabled) {
        <textarea [attr.aria-label]="'addDealerNote' | translate" [note]="note"></textarea>
      }
    }
  `,
  styleUrl: './group.scss',
})
export class CrConfiguratorDealerNoteComponent {
  protected readonly settings = inject(CrDataService);
  protected readonly appraisal = inject(AppraisalStore).selectSignal(({ appraisal }) => appraisal);
  protected readonly readOnly = inject(AppraisalReadOnlyService).selectSignal((state) => state);

  /**
   * `[note]` takes both the name of the appraisal's field and the way to save it from this object.
   */
  protected readonly note: Pick<NoteField, 'field' | 'save'> = {
    field: 'dealerNote',
    // Sends the switch along with the text, which fits the template: the text area exists only
    // while the note is on. As an arrow function it keeps `this` when called from elsewhere.
    save: (_, dealerNoteValue) =>
      this.settings.setDealerNoteProps({ dealerNoteActive: true, dealerNoteValue }),
  };
}
