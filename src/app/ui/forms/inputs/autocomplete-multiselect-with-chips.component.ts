import {
  Component,
  ElementRef,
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
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { removeAt } from '@app/core/utils/lists';
import { isValidEmail, readEmails } from '@app/core/utils/texts';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import type { ConfirmDialogOptions } from '@app/ui/dialogs/confirm-modal-config';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { dropPress } from '@app/ui/hold-press';
import { flag, flagOr, or } from '@app/ui/input-transforms';
import { FilterTagComponent } from '@app/ui/inputs/filter-tag.component';
import { UiText, textKey } from '@app/ui/ui-text';
import { FormErrorComponent } from '../base/form-error.component';
import { AddressBookChoiceType } from './address-book-choice-type';
import { Choice, findChoice, isSameId } from './choice';
import { closeSuggestions } from './close-suggestions';
import type { IdList } from './selection';

interface Drawn {
  choices: readonly Choice[];
  refused: string;
}

/** Picks entries by typing; each becomes a chip. In an e-mail field addresses can be typed too. */
@Component({
  selector: 'autocomplete-multiselect-with-chips',
  imports: [
    FilterTagComponent,
    FormErrorComponent,
    MatAutocomplete,
    MatAutocompleteTrigger,
    MatOption,
    PillButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './autocomplete-multiselect-with-chips.component.html',
  styleUrl: './autocomplete-multiselect-with-chips.component.scss',
  host: {
    '(document:mousedown)': 'isPressed.set($event.button === 0)',
    '(document:mouseup)': 'isPressed.set(false)',
    '(document:dragend)': 'isPressed.set(false)',
  },
})
export class AutocompleteMultiselectWithChipsComponent extends BaseComponent {
  readonly choices = input([], { transform: or<readonly Choice[]>([]) });
  readonly values = input([], { transform: or<IdList>([]) });
  readonly placeholder = input<UiText>('');
  readonly isEmailField = input(false, { transform: flag });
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
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private readonly suggestions = viewChild.required(MatAutocompleteTrigger);

  /** A picked suggestion goes to the chips, not into the field. */
  protected readonly showNothing = () => '';
  protected readonly text = signal('');
  /** What stood in the field when it was left, and is no address. */
  protected readonly refused = signal('');
  private readonly searchTerm = linkedSignal(() => this.text());
  protected readonly isPressed = signal(false);

  protected readonly selectedChoices = linkedSignal<readonly Choice[]>(() =>
    this.values().map((id) => findChoice(id, this.choices()) ?? toChoice(id)),
  );
  /** Holds still during a press: what leaving the field adds would move the button that left it. */
  protected readonly drawn = linkedSignal<Drawn, Drawn>({
    source: () => ({ choices: this.selectedChoices(), refused: this.refused() }),
    computation: (now, before) => (this.isPressed() && before ? before.value : now),
  });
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
  }

  protected selectItemFromChoices(choice: Choice): void {
    this.addToSelectedChoicesAndEmitIfValid([choice]);
    this.setText('');
  }

  protected handleEnterKeydown(event: Event): void {
    // Taken by the panel: the marked suggestion is what the user wants.
    if (event.defaultPrevented) return;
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
    const text = this.text().trim();
    if (this.takesAddresses() && text) {
      this.refused.set(text);
      this.setText('');
      // Nothing goes out to the others alone before that was read.
      dropPress();
    }
    this.onBlur.emit();
  }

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
    this.takeUntilDestroyed(this.confirmService.confirmViaModal(question)).subscribe((isAgreed) => {
      if (isAgreed) this.submit();
    });
  }

  private submit(): void {
    const choices = [...this.selectedChoices()];
    this.selectedChoices.set([]);
    this.onSubmit.emit(choices);
  }

  /** Turns typed addresses into entries. Answers whether there are new ones. */
  private handleChange(): boolean {
    const { emails, rest } = readEmails(this.text());
    if (!this.takesAddresses() || !emails.length) return false;
    const toEntry = this.isEmailField() ? toChoice : toNewEmailChoice;
    const entries = emails.map((email) => findChoice(email, this.choices()) ?? toEntry(email));
    const isAdded = this.addToSelectedChoicesAndEmitIfValid(entries);
    this.setText(rest);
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
    if (!added.length) return false;
    this.selectedChoices.update((selected) => [...selected, ...added]);
    this.setText('');
    this.onChange.emit([...this.selectedChoices()]);
    return true;
  }

  /** Also the element: what was typed since the last drawing isn't bound yet. */
  private setText(text: string): void {
    this.text.set(text);
    this.field().nativeElement.value = text;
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
