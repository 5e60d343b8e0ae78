import { Component, computed, inject, output } from '@angular/core';
import { cleanNoteText } from '@app/core/platform/typed-text';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import { AppraisalNotesStateService } from '@app/vehicle/record/sections/appraisal-notes-state.service';
import { type NoteField, notesFor } from '@app/vehicle/record/sections/note-fields';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';

/** The notes on the open appraisal. */
@Component({
  selector: 'appraisal-notes-modal',
  imports: [ModalComponent, FieldTextDirective, TranslatePipe],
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
          <textarea
            maxlength="1000"
            [placeholder]="note.placeholder | translate"
            [disabled]="readOnly()"
            [fieldText]="state()[note.field]"
            (settled)="save(note, $event)"
          ></textarea>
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
  protected readonly readOnly = inject(AppraisalReadOnlyService).selectSignal(
    ({ isReadOnly }) => isReadOnly,
  );

  protected readonly notes = computed(() => notesFor(this.state()));

  constructor() {
    this.service.lookAgain();
  }

  protected save(note: NoteField, text: string): void {
    note.save(this.service, cleanNoteText(text));
  }
}
