import { Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { isEqualDeep } from '@app/core/utils/records';
import { distinctUntilChanged, map } from 'rxjs';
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

const createNotesState = (): AppraisalNotesState => ({
  comment: '',
  recon_note: '',
  private_note: '',
  dealerNote: '',
  hasComment: false,
  hasReconNote: false,
  hasPrivateNote: false,
  hasDealerNote: false,
  hasNotes: false,
  hasReconAndPrivateNoteAccess: false,
});

@Injectable({ providedIn: 'root' })
export class AppraisalNotesStateService extends SectionStore<AppraisalNotesState> {
  private readonly vexaService = inject(VexaService);

  constructor() {
    super(createNotesState());
  }

  override init(): void {
    if (this.didInit) return;
    const hasAccess$ = this.vexaService.user$.pipe(
      map((user) => user?.profile.hvms_enabled === 1),
      distinctUntilChanged(),
    );
    const notes$ = this.appraisalStore.appraisal$.pipe(
      map(notesOf),
      distinctUntilChanged((a, b) => isEqualDeep(a, b)),
    );
    this.takeUntilDestroyed(hasAccess$).subscribe((hasReconAndPrivateNoteAccess) =>
      this.setState({ hasReconAndPrivateNoteAccess }),
    );
    this.takeUntilDestroyed(notes$).subscribe((notes) => this.setState(notes));
    super.init();
  }

  override setState(partial: Partial<AppraisalNotesState>): AppraisalNotesState | undefined {
    const { comment, recon_note, private_note, dealerNote } = partial;
    const flags = {
      ...(comment !== undefined && { hasComment: !!comment }),
      ...(recon_note !== undefined && { hasReconNote: !!recon_note }),
      ...(private_note !== undefined && { hasPrivateNote: !!private_note }),
      ...(dealerNote !== undefined && { hasDealerNote: !!dealerNote }),
      ...partial,
    };
    const next = { ...this.state, ...flags };
    return super.setState({
      ...flags,
      hasNotes: next.hasReconNote || next.hasComment || next.hasDealerNote || next.hasPrivateNote,
    });
  }

  resetForAppraisalChange(appraisal: Appraisal): void {
    this.setState(notesOf(appraisal));
  }

  setComments(comments: string): void {
    this.write({ comments });
  }

  setPrivateNote(private_note: string): void {
    this.write({ private_note });
  }

  setReconNote(recon_note: string): void {
    this.write({ recon_note });
  }

  setDealerNote(dealerNote: string): void {
    this.write({ dealerNote });
  }

  private write(note: Partial<Appraisal>): void {
    this.appraisalStore.setPartialAppraisal(note);
    this.appraisalStore.saveAppraisalDebounced();
  }
}

const notesOf = (appraisal: Appraisal | null) => ({
  comment: appraisal?.comments ?? '',
  recon_note: appraisal?.recon_note ?? '',
  private_note: appraisal?.private_note ?? '',
  dealerNote: appraisal?.dealerNote ?? '',
});
