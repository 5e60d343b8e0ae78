/*
 * Ties each note to the state field it is read from and the setter that stores it, so that one
 * directive can serve them all. `notesFor` picks the notes for a user, and the directive needs
 * just `field` and `save` of the one it gets.
 */
import type {
  AppraisalNotesState,
  AppraisalNotesStateService,
} from './appraisal-notes-state.service';

export interface NoteField {
  field: 'comment' | 'recon_note' | 'private_note' | 'dealerNote';
  hasNote: 'hasComment' | 'hasReconNote' | 'hasPrivateNote' | 'hasDealerNote';
  label: string;
  placeholder: string;
  /** Only for dealerships that work with it. */
  isInternal?: boolean;
  /**
   * Gets the service handed in, as this list is a plain constant that can't inject one.
   */
  save: (service: AppraisalNotesStateService, text: string) => void;
}

/**
 * `notesFor` keeps this order: with access all four, without it `comment` and `dealerNote`.
 */
const noteFields: readonly NoteField[] = [
  {
    field: 'comment',
    hasNote: 'hasComment',
    label: 'comment',
    placeholder: 'addComment',
    save: (service, text) => service.setComments(text),
  },
  {
    field: 'recon_note',
    hasNote: 'hasReconNote',
    label: 'reconNote',
    placeholder: 'addReconNote',
    isInternal: true,
    save: (service, text) => service.setReconNote(text),
  },
  {
    field: 'private_note',
    hasNote: 'hasPrivateNote',
    label: 'privateNote',
    placeholder: 'addPrivateNote',
    isInternal: true,
    save: (service, text) => service.setPrivateNote(text),
  },
  {
    field: 'dealerNote',
    hasNote: 'hasDealerNote',
    label: 'dealerNote',
    placeholder: 'addDealerNote',
    save: (service, text) => service.setDealerNote(text),
  },
];

/** The notes that this user may read and write. */
export const notesFor = ({ hasReconAndPrivateNoteAccess }: AppraisalNotesState): NoteField[] =>
  noteFields.filter(({ isInternal }) => !isInternal || hasReconAndPrivateNoteAccess);
