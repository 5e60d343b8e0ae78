/*
 * Draws a labelled search box whose text is held by the chat store, not by the component. The
 * store's term flows down into the input, and each change the input reports goes back through
 * setSearchTerm, so a term set elsewhere shows up here too.
 */
import { Component, inject, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SearchInputComponent } from '@app/ui/forms/inputs/search-input.component';
import { flag } from '@app/ui/input-transforms';
import { ChatStore } from '../store/chat.store';

/** Narrows the list to the conversations about some vehicles. */
@Component({
  selector: 'chat-search-container',
  imports: [SearchInputComponent, TranslatePipe],
  template: `
    <label for="chat-search-box-input">{{ 'chat.searchBar.label' | translate }}</label>
    <search-input
      inputElementId="chat-search-box-input"
      placeholder="chat.searchBar.placeholder"
      [searchTerm]="searchTerm()"
      [hasExecuteButton]="false"
      [clearButtonColor]="BrontideColor.Black"
      [searchIconColor]="BrontideColor.AthensGray"
      (termChanged)="store.setSearchTerm($event)"
    />
  `,
  host: { '[style.margin-top]': "hasTopPadding() ? '50px' : '20px'" },
  styles: `
    :host {
      display: block;
      flex: none;
      margin: 0 var(--space-4) var(--space-3);
    }

    label {
      display: block;
      margin-bottom: var(--space-2);
      font-family: var(--font-medium);
      font-size: var(--text-large);
    }
  `,
})
export class ChatSearchContainerComponent {
  /**
   * The host style turns this into a top margin of 50px instead of 20px; the chat window sets it
   * while its floating container is visible.
   */
  readonly hasTopPadding = input(false, { transform: flag });

  protected readonly store = inject(ChatStore);
  protected readonly searchTerm = this.store.selectSignal((state) => state.searchTerm);
  /**
   * Templates see only class members, so the imported colors are handed on under their own name.
   */
  protected readonly BrontideColor = BrontideColor;
}
