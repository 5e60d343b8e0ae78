import { Component, computed, inject, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { AppraisalNotesStateService } from '@app/vehicle/record/sections/appraisal-notes-state.service';
import { NoteDirective } from '@app/vehicle/record/sections/note.directive';
import { notesFor } from '@app/vehicle/record/sections/note-fields';

/** The notes on the open appraisal. */
@Component({
  selector: 'appraisal-notes-modal',
  imports: [ModalComponent, NoteDirective, TranslatePipe],
  template: `
    <modal
      hideTitle
      title="appraisalNotes"
      padding="25px"
      [isOpen]="true"
      scrollable
      (onClose)="onClose.emit()"
    >
      <h2>{{ 'appraisalNotes' | translate }}</h2>
      @for (note of notes(); track note.field) {
        <label>
          <span>
            {{ note.label | translate }}
            @if (note.field === 'dealerNote') {
              ({{ 'thisWillDisplayOnCR' | translate }})
            }
          </span>
          <textarea [placeholder]="note.placeholder | translate" [note]="note"></textarea>
        </label>
      }
    </modal>
  `,
  styles: `
    h2 {
      font: 16px / 24px var(--font-medium);
    }

    label {
      display: grid;
      gap: var(--space-1);
      margin-top: 20px;
      font-size: 12px;
    }

    textarea {
      width: 100%;
      height: 97px;
      padding: var(--space-2);
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      font-size: 12px;
      resize: vertical;
    }

    textarea:disabled {
      background: var(--color-alabaster);
    }

    @media (pointer: coarse) {
      textarea {
        font-size: 16px;
      }
    }
  `,
})
export class AppraisalNotesModalComponent {
  readonly onClose = output();

  private readonly service = inject(AppraisalNotesStateService);
  protected readonly state = this.service.selectSignal((state) => state);

  protected readonly notes = computed(() => notesFor(this.state()));

  constructor() {
    this.service.lookAgain();
  }
}
