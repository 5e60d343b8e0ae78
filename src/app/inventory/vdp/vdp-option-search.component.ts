/*
 * Keeps a search term and whether the list is open. From the term and the store's combinedOptions
 * it derives which options to list, and whether to offer the term itself as a new option. Both are
 * computed signals, so setting the term is enough to bring them up to date.
 */
import { Component, ElementRef, computed, inject, signal, viewChild } from '@angular/core';
import { StringMatcher } from '@app/core/common/matching';
import { Translatable } from '@app/core/common/translatable';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { closeOnEscape } from '@app/ui/dialogs/escape';
import { swallowOutsideClicks } from '@app/ui/dialogs/outside-clicks';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { ClickOutsideDirective } from '@app/ui/inputs/click-outside.directive';
import { InventoryVdpStore } from './inventory-vdp.store';
import { VdpOptionChoiceComponent } from './vdp-option-choice.component';
import { isOn } from './vdp-option-lists';

const MATCHING = { allowPartial: true, allowTrim: true, ignoreCase: true };

/** Finds an option by its name, and adds what the catalogue doesn't know. */
@Component({
  selector: 'vdp-option-search',
  imports: [BrontIconComponent, ClickOutsideDirective, TranslatePipe, VdpOptionChoiceComponent],
  templateUrl: './vdp-option-search.component.html',
  styleUrl: './vdp-option-search.component.scss',
})
export class VdpOptionSearchComponent {
  protected readonly store = inject(InventoryVdpStore);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  protected readonly state = this.store.selectSignal((state) => state);
  protected readonly isOpen = signal(false);
  protected readonly searchTerm = signal('');
  protected readonly filteredOptions = computed(() => {
    const { combinedOptions } = this.state();
    const term = this.searchTerm();
    // An empty term offers the full list without asking the matcher.
    if (!term) return combinedOptions;
    return combinedOptions.filter(({ name }) => StringMatcher.isMatch(name, term, MATCHING));
  });
  protected readonly inlineAddText = computed(() => {
    const searchTerm = this.searchTerm();
    // The list is matched loosely, but a known name has to be equal. Typing "tow" while "Tow bar"
    // is listed still offers to add "tow", and a term of blanks offers nothing.
    const isKnown = this.filteredOptions().some(({ name }) => name === searchTerm);
    if (!searchTerm.trim() || isKnown) return null;
    return new Translatable('inventoryVdp.optionSearch.inlineAdd', { searchTerm });
  });
  protected readonly isOn = isOn;

  constructor() {
    // Both helpers take the signal itself and not its present value, so they can follow the list
    // as it opens and closes.
    closeOnEscape(() => this.isOpen.set(false), this.isOpen);
    swallowOutsideClicks(this.isOpen);
  }

  protected clear(): void {
    this.searchTerm.set('');
    // Gives the focus back to the input, so that the next term can be typed at once.
    this.field().nativeElement.focus();
  }
}
