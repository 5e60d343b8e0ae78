/*
 * Shows the four notes of the open appraisal and saves changes to them. Reading goes through
 * `notesOf`, which the section store calls with the appraisal and the profile; each setter saves
 * its one field alone, so the other notes aren't sent along.
 */
import { Injectable } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import type { Appraisal } from '../model/appraisal';
import { SectionStore } from './section-store';

export interface AppraisalNotesState {
  comment: string;
  recon_note: string;
  private_note: string;
  dealerNote: string;
  hasComment: boolean;
  hasReconNote: boolean;
  hasPrivateNote: boolean;
  hasDealerNote: boolean;
  hasNotes: boolean;
  /** Given with the dealership's link to HVMS. */
  hasReconAndPrivateNoteAccess: boolean;
}

/**
 * An absent note and an empty one look the same here: the text is '' and its flag false.
 */
const notesOf = (appraisal: Appraisal, hasReconAndPrivateNoteAccess = false) => {
  const { comments, recon_note, private_note, dealerNote } = appraisal;
  return {
    comment: comments ?? '',
    recon_note: recon_note ?? '',
    private_note: private_note ?? '',
    dealerNote: dealerNote ?? '',
    hasComment: !!comments,
    hasReconNote: !!recon_note,
    hasPrivateNote: !!private_note,
    hasDealerNote: !!dealerNote,
    hasNotes: !!(comments || recon_note || private_note || dealerNote),
    hasReconAndPrivateNoteAccess,
  };
};

@Injectable({ providedIn: 'root' })
export class AppraisalNotesStateService extends SectionStore<AppraisalNotesState> {
  /**
   * The empty appraisal gives the starting state, without access to the recon and private notes
   * until a profile has `hvms_enabled` at exactly 1.
   */
  constructor() {
    super(notesOf({}), (appraisal, _vehicle, profile) =>
      notesOf(appraisal, profile?.hvms_enabled === 1),
    );
  }

  /** Before somebody writes: over a colleague's note that isn't shown yet, his own would take its place. */
  lookAgain(): void {
    // Not awaited, so typing can begin at once; a failure is logged and doesn't reach the caller.
    this.appraisalStore.catchUp().catch(logError);
  }

  setComments(comments: string): void {
    this.save({ comments });
  }

  setPrivateNote(private_note: string): void {
    this.save({ private_note });
  }

  setReconNote(recon_note: string): void {
    this.save({ recon_note });
  }

  setDealerNote(dealerNote: string): void {
    this.save({ dealerNote });
  }
}
