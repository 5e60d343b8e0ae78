/*
 * Shows the two tabs for active and archived conversations, and beside them a label or, during a
 * search, the number of hits. A click asks the store for the other list; the chosen tab then
 * follows from the store's `listArchiveMode`, so no choice is kept here.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ChatStore } from '../store/chat.store';

@Component({
  selector: 'chat-listview-archive-bar',
  imports: [TranslatePipe],
  template: `
    @if (searchTerm()) {
      <span data-qa="chat-searchBar-hasterm-translation">
        {{ 'chat.searchBar.hasTerm.label' | translate: { count: count() } }}
      </span>
    } @else {
      <span>{{ 'chat.searchBar.noTerm.label' | translate }}</span>
    }
    @for (tab of tabs(); track tab.qa) {
      <button
        type="button"
        [attr.data-qa]="tab.qa"
        [attr.aria-pressed]="tab.isChosen"
        [class.chosen]="tab.isChosen"
        (click)="setDisplayedList(tab.isArchived)"
      >
        {{ tab.label | translate }}
      </button>
    }
  `,
  host: { id: 'chat-listview-archive-bar' },
  styles: `
    :host {
      display: flex;
      flex: none;
      align-items: center;
      height: 38px;
      padding: 0 var(--space-4);
      border-bottom: 1px solid var(--color-iron);
    }

    span {
      flex: 1;
      color: var(--color-dark-grey);
    }

    button {
      width: 72px;
      height: 100%;
      text-align: center;
      cursor: pointer;
    }

    .chosen {
      font-family: var(--font-bold);
      text-decoration: underline;
      text-underline-offset: 4px;
    }

    @media (pointer: coarse) {
      :host {
        height: 40px;
      }
    }
  `,
})
export class ChatListviewArchiveBarComponent {
  private readonly store = inject(ChatStore);
  private readonly isArchivedList = this.store.selectSignal((state) => state.listArchiveMode);

  protected readonly searchTerm = this.store.selectSignal((state) => state.searchTerm);
  /**
   * Counts the filtered channels, including one that the list leaves out because the header shows
   * it. Without channel data it is 0.
   */
  protected readonly count = this.store.selectSignal(
    ({ channelData }) => channelData?.filteredChannels.length ?? 0,
  );
  /**
   * Built anew when the mode changes, but `qa` stays the same for each tab, so tracking by it
   * keeps the buttons and their focus. In archived mode the second tab has `isChosen` true and the
   * first false.
   */
  protected readonly tabs = computed(() => {
    const isArchivedList = this.isArchivedList();
    return [
      tab('active', false, !isArchivedList), //
      tab('archived', true, isArchivedList),
    ];
  });

  /**
   * Takes the list the tab stands for, not a toggle, so clicking the chosen tab asks for the same
   * list again.
   */
  protected setDisplayedList(isArchived: boolean): void {
    if (isArchived) this.store.showArchivedChannels();
    else this.store.showActiveChannels();
  }
}

/**
 * `isArchived` says which list the tab opens, `isChosen` whether that list is showing now. Being a
 * `const` below the class, it can be used there only because the computed runs after the module
 * has loaded; a static field calling it would throw.
 */
const tab = (name: string, isArchived: boolean, isChosen: boolean) => ({
  qa: `chat-archive-bar-${name}`,
  label: `chat.archiveBar.${name}`,
  isArchived,
  isChosen,
});
