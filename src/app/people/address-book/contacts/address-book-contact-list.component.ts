/*
 * Draws the store's contacts in parts, so that a long list doesn't create its rows at once. Row
 * clicks go to the service and ticks to the store, and both come back through signals. An empty
 * list shows a list state while it is loading, has failed or is being searched, and otherwise the
 * picture for having no contacts.
 */
import { Component, computed, inject } from '@angular/core';
import { chunk } from '@app/core/utils/lists';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { NoRecordsDisplayComponent } from '@app/ui/display/no-records-display.component';
import { AddressBookContactsService } from '../store/address-book-contacts.service';
import { AddressBookStore } from '../store/address-book.store';
import { AbContactRowComponent } from './ab-contact-row.component';

/**
 * Counts rows; the 50 in the placeholder's height is pixels per row. 120 contacts make parts of
 * 50, 50 and 20, whose placeholders are 2500, 2500 and 1000 pixels high, so later parts hold their
 * room before they are drawn.
 */
const ROWS_AT_ONCE = 50;

/**
 * Parts are tracked by index because chunking makes new arrays on each change. A part already
 * drawn thus stays drawn, and its rows are matched by contact id.
 */
@Component({
  selector: 'address-book-contact-list',
  imports: [AbContactRowComponent, ListStateComponent, NoRecordsDisplayComponent],
  template: `
    @for (part of parts(); track $index) {
      @defer (when $first || $index === selectedPart(); on viewport) {
        @for (contact of part; track contact.id) {
          <ab-contact-row
            [contact]="contact"
            [isSelected]="contact.id === selectedId()"
            [isChecked]="checked()[contact.id]"
            (onRowClick)="service.handleContactRowClick(contact)"
            (isCheckedChanged)="store.setChecked('contacts', contact.id, $event)"
          />
        }
      } @placeholder {
        <div [style.height.px]="part.length * 50"></div>
      }
    } @empty {
      @if (isLoading() || hasFailed() || searchTerm()) {
        <list-state
          isFiltered
          [isLoading]="isLoading()"
          [hasFailed]="hasFailed()"
          (retried)="service.fetchContacts({ search: searchTerm() ?? undefined })"
        />
      } @else {
        <no-records-display image="assets/images/add_user.svg" text="addressBook.noContact.text" />
      }
    }
  `,
})
export class AddressBookContactListComponent {
  protected readonly store = inject(AddressBookStore);
  protected readonly service = inject(AddressBookContactsService);
  private readonly contacts = this.store.selectSignal((state) => state.contacts);
  /** Each is drawn when it comes into view, besides the one with the chosen contact. */
  protected readonly parts = computed(() => chunk(this.contacts(), ROWS_AT_ONCE));
  protected readonly selectedId = this.store.selectSignal((state) => state.selectedContact?.id);
  /**
   * The contact at index 69 is in part 1. Without a selection, or with one that isn't in the list,
   * the result is -1, which matches no part.
   */
  protected readonly selectedPart = computed(() =>
    this.parts().findIndex((part) => part.some(({ id }) => id === this.selectedId())),
  );
  protected readonly checked = this.store.selectSignal((state) => state.checkedSelections.contacts);
  /**
   * Also used by the retry, so a failed search is repeated with the same term.
   */
  protected readonly searchTerm = this.store.selectSignal((state) => state.contactsSearchTerm);
  protected readonly hasFailed = this.store.selectSignal(
    ({ failedLists }) => !!failedLists.contacts,
  );
  protected readonly isLoading = this.store.selectSignal((state) => state.isLoadingContacts);
}
