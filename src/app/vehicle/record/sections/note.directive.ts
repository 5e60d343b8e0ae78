import { Directive, inject, input } from '@angular/core';
import { cleanNoteText } from '@app/core/platform/typed-text';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { giveUpRefused } from '@app/ui/hold-press';
import { TypedFieldBase } from '@app/ui/inputs/typed-field.base';
import { joinNotes } from '../store/join-records';
import { AppraisalReadOnlyService } from '../store/read-only.service';
import { AppraisalNotesStateService } from './appraisal-notes-state.service';
import type { NoteField } from './note-fields';

/** Where one note on the open appraisal is written. */
@Directive({
  selector: 'textarea[note]',
  host: { maxlength: '1000', '[disabled]': 'readOnly()' },
})
export class NoteDirective extends TypedFieldBase {
  readonly note = input.required<Pick<NoteField, 'field' | 'save'>>();

  private readonly service = inject(AppraisalNotesStateService);
  private readonly state = this.service.selectSignal((state) => state);
  protected readonly readOnly = inject(AppraisalReadOnlyService).isReadOnly;

  constructor() {
    super();
    // One that is too long hasn't been saved.
    const forget = () => giveUpRefused([this.field]);
    asksWhileUnsaved({ isPending: () => !!this.refusal(), forget });
  }

  protected boundText(): string {
    return this.state()[this.note().field];
  }

  /** In a dialog the key closes that, which asks first. */
  protected override handleEscape(event: Event): void {
    if (!this.field.closest('[aria-modal]')) super.handleEscape(event);
  }

  /** A colleague's words may have come in meanwhile, which the field doesn't show yet. */
  protected tellSettled(before: string): void {
    const text = joinNotes(before, cleanNoteText(this.field.value), this.boundText());
    this.note().save(this.service, text);
  }
}
