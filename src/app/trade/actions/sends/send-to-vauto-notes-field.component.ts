/*
 * Edits the note that goes along with a send, either from a choice of prepared notes or as free
 * text. The text itself belongs to the parent: it comes in as noteValue and goes out through
 * onChange, while the type is bound both ways. Choosing a type replaces the text, and typing can
 * turn the type back to custom.
 */
import { Component, inject, input, model, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ButtonRadioSelectComponent } from '@app/ui/forms/inputs/button-radio-select.component';
import { TextAreaComponent } from '@app/ui/forms/inputs/text-area.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { VAutoNoteType, noteChoices, noteOf } from './vauto-choices';

@Component({
  selector: 'send-to-vauto-notes-field',
  imports: [ButtonRadioSelectComponent, TextAreaComponent, TextButtonComponent, TranslatePipe],
  template: `
    <div class="label">{{ 'cta.types.sendToVAuto.notes.label' | translate }}</div>
    @if (seesDealing()) {
      <p>{{ 'cta.types.sendToVAuto.notes.description' | translate }}</p>
      <button-radio-select [value]="noteType()" [choices]="choices" (onChange)="choose($event)" />
    }
    <text-area
      placeholder="cta.types.sendToVAuto.notes.placeholder"
      [inputStyle]="{ height: '82px' }"
      [value]="noteValue()"
      (onKeyup)="type($event)"
    />
    <text-button class="clear" label="clear" (onClick)="choose(Custom)" />
  `,
  styleUrl: './vauto-field.scss',
})
export class SendToVautoNotesFieldComponent {
  readonly noteValue = input<string | null>();
  readonly noteType = model<VAutoNoteType>(VAutoNoteType.CUSTOM);
  readonly onChange = output<string>();

  private readonly appraisalStore = inject(AppraisalStore);
  /**
   * Without sight of dealing the choices are hidden, and the text area and the clear button
   * remain.
   */
  protected readonly seesDealing = inject(SightService).ofDealing;

  protected readonly Custom = VAutoNoteType.CUSTOM;
  protected readonly choices = noteChoices;

  protected choose(id: string): void {
    const type = id as VAutoNoteType;
    this.noteType.set(type);
    this.onChange.emit(this.noteOf(type));
  }

  /** An emptied field keeps its choice: the note is just left out. */
  protected type(note: string): void {
    // Key events that leave the prepared note unchanged, such as an arrow key, keep the type. With
    // one more character the text differs from it, and the type becomes custom.
    if (note && note !== this.noteOf(this.noteType())) this.noteType.set(VAutoNoteType.CUSTOM);
    this.onChange.emit(note);
  }

  /**
   * Shares its name with the imported function, which it calls with the appraisal as it is at that
   * moment, so the prepared text is worked out anew on each comparison.
   */
  private noteOf(type: VAutoNoteType): string {
    return noteOf(type, this.appraisalStore.getAppraisal());
  }
}
