/*
 * Keeps a list of picked entries as chips beside a text field that filters the suggestions. Picked
 * suggestions and typed addresses both pass through `addToSelectedChoicesAndEmitIfValid`, which
 * drops duplicates and reports the whole new list once. Enter, Tab, comma and leaving the field
 * all lead to `handleChange`, which cuts the addresses out of the text and leaves the rest
 * standing. The selection is a local copy of `values`, so chips change at once without waiting for
 * the parent. The text lives both in `searchTerm` and in the field directive, and `clear` sets the
 * two together.
 */
import {
  Component,
  afterNextRender,
  computed,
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
import type { ChoiceId } from '@app/core/common/choices';
import type { Translatable } from '@app/core/common/translatable';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { removeAt } from '@app/core/utils/lists';
import { isValidEmail, readEmails } from '@app/core/utils/texts';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import type { ConfirmDialogOptions } from '@app/ui/dialogs/confirm-modal-config';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { outlastsSession } from '@app/ui/forms/base/unsent-fields';
import { flag, flagOr, or } from '@app/ui/input-transforms';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import { unreadable } from '@app/ui/inputs/objections';
import { FilterTagComponent } from '@app/ui/inputs/filter-tag.component';
import { UiText, textKey } from '@app/ui/ui-text';
import { AddressBookChoiceType } from './address-book-choice-type';
import { Choice, findChoice, isSameId } from './choice';
import { closeSuggestions } from './close-suggestions';
import type { IdList } from './selection';

/** Picks entries by typing; each becomes a chip. In an e-mail field addresses can be typed too. */
@Component({
  selector: 'autocomplete-multiselect-with-chips',
  imports: [
    FieldTextDirective,
    FilterTagComponent,
    MatAutocomplete,
    MatAutocompleteTrigger,
    MatOption,
    PillButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './autocomplete-multiselect-with-chips.component.html',
  styleUrl: './autocomplete-multiselect-with-chips.component.scss',
})
export class AutocompleteMultiselectWithChipsComponent extends BaseComponent {
  readonly choices = input([], { transform: or<readonly Choice[]>([]) });
  readonly values = input([], { transform: or<IdList>([]) });
  readonly placeholder = input<UiText>('');
  readonly isEmailField = input(false, { transform: flag });
  /**
   * Lets addresses be typed among entries of other kinds. It also makes Tab take an address by
   * itself; in a plain e-mail field Tab just moves on, and the blur takes it.
   */
  readonly createNewEmailChoiceOnTabOrEnter = input(false, { transform: flag });
  readonly showTagsFromSelections = input(true, { transform: flagOr(true) });
  readonly hasSubmitButton = input(false, { transform: flag });
  readonly submitDisabled = input(false, { transform: flag });
  readonly submitConfirmConfig = input<ConfirmDialogOptions | null>();
  readonly inputDisabled = input(false, { transform: flag });
  readonly formFieldWidth = input('100%', { transform: or('100%') });
  readonly inputContainerWidth = input('', { transform: or('') });
  readonly ariaLabel = input<UiText>(null);
  readonly hasSelectableChips = input(true, { transform: flagOr(true) });
  readonly hasRemovableChips = input(true, { transform: flagOr(true) });

  readonly onChange = output<Choice[]>();
  readonly onSubmit = output<Choice[]>();
  readonly onBlur = output();

  private readonly confirmService = inject(ConfirmService);
  private readonly field = viewChild.required(FieldTextDirective);
  private readonly suggestions = viewChild.required(MatAutocompleteTrigger);

  /** A picked suggestion goes to the chips, not into the field. */
  protected readonly showNothing = () => '';
  protected readonly searchTerm = signal('');

  /**
   * Local changes last until `values` or `choices` changes; then the list is built afresh from the
   * parent's ids. An id without a choice still gets a chip: 7 without choices shows as '7'.
   */
  protected readonly selectedChoices = linkedSignal<readonly Choice[]>(() =>
    this.values().map((id) => findChoice(id, this.choices()) ?? toChoice(id)),
  );
  /**
   * Leaves out what is already picked. An empty term is contained in every text, so it leaves all
   * the others on offer.
   */
  protected readonly availableChoices = computed(() => {
    const term = this.searchTerm().toLowerCase();
    const contains = (value: unknown) =>
      String(value ?? '')
        .toLowerCase()
        .includes(term);
    return this.choices().filter(
      ({ id, label }) => !this.isSelected(id) && (contains(id) || contains(textKey(label))),
    );
  });

  constructor() {
    super();
    closeSuggestions(this.suggestions);
    // Brings back a half-typed text after a new login. It needs the injection context, so it has
    // to run in the constructor, where the field itself doesn't exist yet.
    outlastsSession({ searchTerm: this.searchTerm });
    // Only now is there a field to write the restored text into. `handleChange` reads the field,
    // not the signal, so the text must be there first; addresses in it then become chips.
    afterNextRender(() => {
      this.clear(this.searchTerm());
      this.handleChange();
    });
  }

  protected selectItemFromChoices(choice: Choice): void {
    this.addToSelectedChoicesAndEmitIfValid([choice]);
    this.clear();
  }

  protected handleEnterKeydown(event: Event): void {
    // Taken by the panel: the marked suggestion is what the user wants.
    if (event.defaultPrevented) return;
    // Keeps Enter from submitting a form around the field.
    event.preventDefault();
    this.handleChange();
  }

  /** Tab moves on, unless it ends an entry. */
  protected handleTabKeydown(event: Event): void {
    if (this.createNewEmailChoiceOnTabOrEnter() && this.handleChange()) event.preventDefault();
  }

  /** A comma ends an address; after anything else it is a character like others. */
  protected handleCommaKeydown(event: Event): void {
    if (this.handleChange()) event.preventDefault();
  }

  protected handleBlur(): void {
    this.handleChange();
    this.onBlur.emit();
  }

  /**
   * Names what would be refused in the text, or null if nothing is left to refuse. In a field that
   * takes addresses only the part that is none counts; elsewhere any text does, since only picked
   * suggestions become entries there.
   */
  protected readonly unlessTaken = (text: string): Translatable | null => {
    const actual = this.takesAddresses() ? readEmails(text).rest : text;
    const kind = this.takesAddresses() ? 'NoEmail' : 'NotPicked';
    return actual ? unreadable(kind, actual) : null;
  };

  protected removeItemFromSelections(id: Choice['id']): void {
    if (!this.isSelected(id)) return;
    const index = this.selectedChoices().findIndex((choice) => isSameId(choice.id, id));
    this.selectedChoices.update((choices) => removeAt(index, choices));
    this.onChange.emit([...this.selectedChoices()]);
    this.searchTerm.set('');
  }

  protected handleSubmit(): void {
    const question = this.submitConfirmConfig();
    if (!question) {
      this.submit();
      return;
    }
    // An answer that comes after the component is gone is dropped.
    this.takeUntilDestroyed(this.confirmService.confirmViaModal(question)).subscribe((isAgreed) => {
      if (isAgreed) this.submit();
    });
  }

  private submit(): void {
    // Copied before the chips are emptied, as the parent gets the list only afterwards. The
    // emptying isn't reported through `onChange`.
    const choices = [...this.selectedChoices()];
    this.selectedChoices.set([]);
    this.onSubmit.emit(choices);
  }

  /** Turns typed addresses into entries; the rest stays. Answers whether there are new ones. */
  private handleChange(): boolean {
    const { emails, rest } = readEmails(this.field().text);
    if (!this.takesAddresses() || !emails.length) return false;
    // In an e-mail field an address is a plain entry without data. Elsewhere it is marked
    // NEW_EMAIL, so the parent can tell it from the entries of its list.
    const toEntry = this.isEmailField() ? toChoice : toNewEmailChoice;
    // An address that the list knows becomes the listed entry, with its label and data.
    const entries = emails.map((email) => findChoice(email, this.choices()) ?? toEntry(email));
    const isAdded = this.addToSelectedChoicesAndEmitIfValid(entries);
    // Runs even if nothing was added, so an address that is already a chip vanishes from the field
    // while false is returned.
    this.clear(rest);
    return isAdded;
  }

  private takesAddresses(): boolean {
    return this.isEmailField() || this.createNewEmailChoiceOnTabOrEnter();
  }

  private addToSelectedChoicesAndEmitIfValid(choices: readonly Choice[]): boolean {
    const added: Choice[] = [];
    for (const choice of choices) {
      if (this.isEmailField() && !isValidEmail(String(choice.id))) continue;
      if (this.isSelected(choice.id) || findChoice(choice.id, added)) continue;
      added.push(choice);
    }
    // Without anything new there is no report, and the callers learn that no entry was made.
    if (!added.length) return false;
    this.selectedChoices.update((selected) => [...selected, ...added]);
    this.onChange.emit([...this.selectedChoices()]);
    return true;
  }

  private clear(rest = ''): void {
    this.searchTerm.set(rest);
    this.field().clear(rest);
  }

  private isSelected(id: Choice['id']): boolean {
    return !!findChoice(id, this.selectedChoices());
  }
}

function toChoice(id: ChoiceId): Choice {
  return { id, label: String(id), data: null };
}

function toNewEmailChoice(email: string): Choice {
  const data = { choiceType: AddressBookChoiceType.NEW_EMAIL, tagDisplay: email, recordId: null };
  return { id: email, label: email, data };
}
