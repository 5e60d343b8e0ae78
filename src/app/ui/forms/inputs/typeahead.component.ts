/*
 * Joins a text field to a suggestion panel and keeps two things apart: the choice that was picked
 * and the text that stands in the field. Typing changes only the text and is sent to the host,
 * which answers with new options. Picking an entry or clearing the field changes both and reports
 * the result through onOptionSelect. Text that was typed but not picked is never reported as a
 * choice; the field raises an objection to it instead.
 */
import {
  Component,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { MatAutocomplete, MatAutocompleteTrigger } from '@angular/material/autocomplete';
import { MatOption } from '@angular/material/core';
import { BaseComponent } from '@app/core/base/base-component';
import type { Translatable } from '@app/core/common/translatable';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { plainLine } from '@app/core/utils/texts';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import { unreadable } from '@app/ui/inputs/objections';
import type { UiText } from '@app/ui/ui-text';
import type { Choice } from './choice';
import { closeSuggestions } from './close-suggestions';

/** A text field with suggestions. It matches nothing itself: the host answers what is typed. */
@Component({
  selector: 'typeahead',
  imports: [
    BrontIconComponent,
    MatAutocomplete,
    MatAutocompleteTrigger,
    MatOption,
    TranslatePipe,
    FieldTextDirective,
  ],
  template: `
    <input
      #field
      type="text"
      autocomplete="off"
      [id]="inputElementId()"
      [attr.data-qa]="dataQa()"
      [disabled]="disabled()"
      [placeholder]="placeholder() | translate"
      [attr.aria-label]="placeholder() | translate"
      [matAutocomplete]="panel"
      [fieldText]="labelOf(chosen())"
      [objection]="unlessPicked"
      (typed)="text.set($event); onKeyup.emit($event)"
      (settled)="$event || clearSearch()"
      (focus)="ready.set(true)"
      (click)="onClick.emit()"
      (change)="$event.stopPropagation()"
    />
    @if (text()) {
      <bront-icon
        class="clear"
        name="cancel"
        label="common.clear"
        isClickable
        [fontSizePx]="18"
        [disabled]="disabled()"
        (onClick)="clearSearch()"
      />
    }
    <mat-autocomplete
      #panel
      [autoActiveFirstOption]="firstOptionActive()"
      [displayWith]="labelOf"
      (optionSelected)="select($event.option.value)"
    >
      @if (ready()) {
        @for (option of options(); track $index) {
          <!-- The field keeps the focus until an entry has been picked. -->
          <mat-option [value]="option" (mousedown)="$event.preventDefault()">
            {{ option.label | translate }}
          </mat-option>
        }
      }
    </mat-autocomplete>
  `,
  styleUrl: './typeahead.component.scss',
})
export class TypeaheadComponent extends BaseComponent {
  readonly selectedOption = input<Choice | null>(null);
  readonly options = input([], { transform: or<readonly Choice[]>([]) });
  readonly disabled = input(false, { transform: flag });
  readonly placeholder = input<UiText>();
  readonly inputElementId = input('', { transform: or('') });
  readonly dataQa = input<string | null>(null);
  /** Enter then takes the first entry without arrow keys. */
  readonly firstOptionActive = input(false, { transform: flag });

  readonly onKeyup = output<string>();
  readonly onOptionSelect = output<Choice | null>();
  readonly onClick = output();

  private readonly translation = inject(TranslationService);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private readonly typing = viewChild.required(FieldTextDirective);
  private readonly suggestions = viewChild.required(MatAutocompleteTrigger);

  /** False until the field has had the focus once. */
  protected readonly ready = signal(false);
  /**
   * A pick shows here at once, without waiting for the host to bind it back. A different
   * selectedOption from the host replaces it.
   */
  protected readonly chosen = linkedSignal(() => this.selectedOption());
  /**
   * Starts again from the label whenever the choice changes, and otherwise holds what was typed.
   * The clear icon depends on it, so the icon also appears for text that matches no choice.
   */
  protected readonly text = linkedSignal(() => this.labelOf(this.chosen()));

  /**
   * An arrow function, because the panel receives it as displayWith and calls it without this
   * component as its receiver. A numeric label such as 2015 becomes '2015' untranslated; no choice
   * gives ''.
   */
  protected readonly labelOf = (choice: Choice | null): string => {
    const label = choice?.label;
    return typeof label === 'number'
      ? String(label)
      : (this.translation.translateInput(label) ?? '');
  };

  /**
   * Accepts an empty field or exactly the label of the current choice. With 'Ford' chosen, 'For'
   * is objected to, and so is any text while nothing is chosen.
   */
  protected readonly unlessPicked = (actual: string): Translatable | null =>
    !actual || actual === plainLine(this.labelOf(this.chosen()))
      ? null
      : unreadable('NotPicked', actual);

  constructor() {
    super();
    // Takes the query signal and not its result: a required view query cannot be read yet while
    // the constructor runs.
    closeSuggestions(this.suggestions);
  }

  /** Empties the field and says nothing. */
  clear(): void {
    this.chosen.set(null);
    // Needed although text follows chosen: if nothing was chosen, setting null again changes
    // nothing and the typed text would stay.
    this.text.set('');
    this.typing().clear();
  }

  /**
   * Reports the choice without storing it; callers update chosen and text first. The blur is
   * queued, so it happens after the host has been told.
   */
  handleSelect(choice: Choice | null): void {
    // The panel gives the focus back to the field, and a phone's keyboard would cover the page.
    queueMicrotask(() => this.field().nativeElement.blur());
    this.onOptionSelect.emit(choice);
  }

  /**
   * Unlike clear, this tells the host, with null. It also runs when the field settles empty, so
   * deleting the text by hand counts as clearing.
   */
  clearSearch(): void {
    this.clear();
    this.handleSelect(null);
  }

  protected select(choice: Choice): void {
    this.chosen.set(choice);
    // Covers picking the same entry again: with 'Ford' chosen and 'For' typed, chosen does not
    // change, so text would remain 'For'.
    this.text.set(this.labelOf(choice));
    this.handleSelect(choice);
  }
}
