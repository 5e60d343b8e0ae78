/*
 * Lists the notes of the linked appraisal, and outside edit mode also who added and updated it and
 * when. The notes come from the notes state and the rest from the appraisal store, both as
 * signals, so the text follows either. The store decides whether there is anything to see: without
 * an appraisal that has an id, even existing notes stay hidden.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dateInForm } from '@app/core/utils/dates';
import { flag } from '@app/ui/input-transforms';
import { AppraisalNotesStateService } from '@app/vehicle/record/sections/appraisal-notes-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** What was noted when the vehicle was appraised. */
@Component({
  selector: 'inventory-overview-appraisal-notes',
  imports: [TranslatePipe],
  template: `
    @if (appraisal(); as appraisal) {
      <h3>{{ 'notesFromAppraisal' | translate }}</h3>
      @for (note of notes(); track note.label) {
        <h4>{{ note.label | translate }}</h4>
        <p [class.box]="editMode()" [class.empty]="!note.text">
          {{ note.text || ('empty' | translate) }}
        </p>
      }
      @if (!editMode()) {
        <small>
          {{ 'updatedBy' | translate }} {{ appraisal.updatedBy }} {{ 'on' | translate }}
          {{ appraisal.updated }}
        </small>
        <small>
          {{ 'addedBy' | translate }} {{ appraisal.addedBy }} {{ 'on' | translate }}
          {{ appraisal.added }}
        </small>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    h3 {
      font: var(--text-large) / 20px var(--font-medium);
    }

    h4 {
      margin-top: var(--space-3);
      color: var(--color-dark-grey);
    }

    p {
      overflow-wrap: anywhere;
      white-space: pre-line;
    }

    .box {
      padding: var(--space-2);
      border-radius: 4px;
      background: var(--color-athens-gray);
    }

    .empty,
    small {
      color: var(--color-gray);
    }

    small {
      display: block;
      font-size: var(--text-small);
    }

    p + small {
      margin-top: var(--space-3);
    }
  `,
})
export class InventoryOverviewAppraisalNotesComponent {
  /**
   * Changes the look only: the notes are boxed and the lines about updating and adding go away.
   * The notes can't be edited here in either mode.
   */
  readonly editMode = input(false, { transform: flag });

  /**
   * Selects the whole state, so the notes are worked out again after a change to any part of it.
   */
  private readonly state = inject(AppraisalNotesStateService).selectSignal((state) => state);

  protected readonly appraisal = inject(AppraisalStore).selectSignal(({ appraisal }) => {
    // An appraisal without an id counts as none, and null makes the template draw nothing.
    if (!appraisal?.id) return null;
    const { sales_person_name, dealer, updated, appraisaldate } = appraisal;
    // An empty name falls back to the dealer just as a missing one does. The dates are turned into
    // text here, so the template only has to print them.
    return {
      updatedBy: sales_person_name || dealer,
      updated: dateInForm(updated, 'M/dd/yyyy hh:mm a'),
      addedBy: sales_person_name || dealer,
      added: dateInForm(appraisaldate, 'M/dd/yyyy hh:mm a'),
    };
  });
  /**
   * The list is computed so that a change of access adds or removes the recon note at once: three
   * entries with access, two without.
   */
  protected readonly notes = computed(() => {
    const { comment, recon_note, dealerNote, hasReconAndPrivateNoteAccess } = this.state();
    // Notes without a text stay in the list and are shown as empty. Each label is both the
    // translation key and the key that tracks the entry in the template, so it must not occur
    // twice.
    return [
      { label: 'comment', text: comment },
      ...(hasReconAndPrivateNoteAccess ? [{ label: 'reconNote', text: recon_note }] : []),
      { label: 'dealerNote', text: dealerNote },
    ];
  });
}
