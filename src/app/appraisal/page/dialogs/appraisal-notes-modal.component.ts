/*
 * Shows a text field for each note of the open appraisal and holds the dialog open while one of
 * them can't be saved. The fields come from the notes state through notesFor, and the note
 * directive ties each textarea to its note. On closing, refused fields inside this dialog lead to
 * a question, and onClose is emitted only once leaving is allowed.
 */
import { Component, ElementRef, computed, inject, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { LeavingService } from '@app/ui/dialogs/leaving.service';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { giveUpRefused, refusedFields } from '@app/ui/hold-press';
import { AppraisalNotesStateService } from '@app/vehicle/record/sections/appraisal-notes-state.service';
import { NoteDirective } from '@app/vehicle/record/sections/note.directive';
import { notesFor } from '@app/vehicle/record/sections/note-fields';

/** The notes on the open appraisal. */
@Component({
  selector: 'appraisal-notes-modal',
  imports: [ModalComponent, NoteDirective, TranslatePipe],
  template: `
    <modal
      #modal
      hideTitle
      title="appraisalNotes"
      padding="25px"
      [isOpen]="true"
      scrollable
      (onClose)="close(modal)"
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

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly leaving = inject(LeavingService);
  private readonly service = inject(AppraisalNotesStateService);
  protected readonly state = this.service.selectSignal((state) => state);

  /**
   * Worked out again whenever the notes state changes. The template tracks notes by field name, so
   * a textarea stays in place while its note changes.
   */
  protected readonly notes = computed(() => notesFor(this.state()));

  constructor() {
    this.service.lookAgain();
  }

  /** What can't be saved stays until its writer lets it go. */
  protected async close(modal: ModalComponent): Promise<void> {
    // refusedFields may also hold elements from elsewhere on the page, and those must not keep
    // this dialog open. The array is a fixed copy, so the question and the giving up concern the
    // same fields.
    const refused = [...refusedFields().keys()].filter((field) => this.element.contains(field));
    // It stands behind the question.
    if (refused.length) modal.open();
    // With nothing refused, isPending is false. Otherwise forget gives up exactly the fields found
    // above.
    const mayClose = await this.leaving.mayLeave({
      isPending: () => refused.length > 0,
      forget: () => giveUpRefused(refused),
    });
    // If the user decides to stay, nothing is emitted and the dialog remains with the text still
    // in it.
    if (mayClose) this.onClose.emit();
  }
}
