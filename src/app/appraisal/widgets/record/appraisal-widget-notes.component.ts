/*
 * Shows the appraisal's notes as tabs with one text field visible below them. The notes state
 * yields the list of notes, the chosen signal remembers the field of the picked tab, and shown
 * finds the matching note. Every listed note keeps its own text field in the page; changing tabs
 * only switches which one is hidden, so nothing is rebuilt.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TabListDirective } from '@app/ui/display/tab-list.directive';
import { AppraisalNotesStateService } from '@app/vehicle/record/sections/appraisal-notes-state.service';
import { NoteDirective } from '@app/vehicle/record/sections/note.directive';
import { type NoteField, notesFor } from '@app/vehicle/record/sections/note-fields';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { WidgetComponent } from '../sidebar/widget.component';

/** The notes on the open appraisal, one at a time. */
@Component({
  selector: 'appraisal-widget-notes',
  imports: [NoteDirective, TabListDirective, TranslatePipe, WidgetComponent],
  template: `
    <widget title="appraisalNotes" (open)="open()">
      <div tabList class="tabs">
        @for (note of notes(); track note.field) {
          <button
            type="button"
            role="tab"
            [attr.aria-selected]="note === shown()"
            [attr.tabindex]="note === shown() ? 0 : -1"
            (click)="chosen.set(note.field)"
          >
            {{ note.label | translate }}
            @if (state()[note.hasNote]) {
              <span class="dot" role="img" [attr.aria-label]="'widgets.hasNote' | translate"></span>
            }
          </button>
        }
      </div>
      @for (note of notes(); track note.field) {
        <textarea
          [hidden]="note !== shown()"
          [placeholder]="note.placeholder | translate"
          [attr.aria-label]="note.label | translate"
          [note]="note"
        ></textarea>
      }
    </widget>
  `,
  styles: `
    .tabs {
      display: flex;
      flex-wrap: wrap;
      border-bottom: 1px solid var(--color-iron);
    }

    button {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      padding: var(--space-2) 6px;
      border-bottom: 2px solid transparent;
      font-size: var(--text-small);
      white-space: nowrap;
      cursor: pointer;
    }

    button[aria-selected='true'] {
      border-color: var(--color-blue);
      color: var(--color-blue);
    }

    .dot {
      width: 6px;
      height: 6px;
      border-radius: 50%;
      background: var(--color-green);
    }

    textarea {
      display: block;
      width: 100%;
      height: 110px;
      margin-top: var(--space-2);
      padding: var(--space-2);
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      resize: vertical;
    }

    textarea[hidden] {
      display: none;
    }
  `,
})
export class AppraisalWidgetNotesComponent {
  private readonly modals = inject(BrontideModalsService);

  /**
   * The whole state is selected because the template looks up each note's hasNote key in it to
   * draw the dot.
   */
  protected readonly state = inject(AppraisalNotesStateService).selectSignal((state) => state);
  /**
   * Runs again on every change of the state. The loops track by field, so tabs and text fields are
   * kept even when the note objects are new.
   */
  protected readonly notes = computed(() => notesFor(this.state()));
  /**
   * Holds the field's name and not the note object, so the choice outlasts a new list. For a tab
   * to be selected at the start, 'comment' has to be among the notes.
   */
  protected readonly chosen = signal<NoteField['field']>('comment');
  /**
   * Taken from the current list, so the template can compare notes by identity. If the chosen
   * field is not listed, this is undefined: no tab is marked and every text field is hidden.
   */
  protected readonly shown = computed(() =>
    this.notes().find(({ field }) => field === this.chosen()),
  );

  /**
   * The chosen tab is not passed on to the modal.
   */
  protected open(): void {
    this.modals.setOne('notes', { visible: true });
  }
}
