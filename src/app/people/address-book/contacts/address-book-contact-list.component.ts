import { Component, inject } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { NoRecordsDisplayComponent } from '@app/ui/display/no-records-display.component';
import { AddressBookService } from '../store/address-book.service';
import { AbContactRowComponent } from './ab-contact-row.component';

@Component({
  selector: 'address-book-contact-list',
  imports: [AbContactRowComponent, ListStateComponent, NoRecordsDisplayComponent],
  template: `
    @for (contact of contacts(); track contact.id) {
      <ab-contact-row
        [contact]="contact"
        [isSelected]="contact.id === selectedId()"
        [isChecked]="checked()[contact.id]"
        (onRowClick)="addressBook.handleContactRowClick(contact)"
        (isCheckedChanged)="addressBook.setChecked('contacts', contact.id, $event)"
      />
    } @empty {
      @if (isLoading() || hasFailed() || searchTerm()) {
        <list-state
          isFiltered
          [isLoading]="isLoading()"
          [hasFailed]="hasFailed()"
          (retried)="addressBook.fetchContacts({ search: searchTerm() ?? undefined })"
        />
      } @else {
        <no-records-display image="assets/images/add_user.svg" text="addressBook.noContact.text" />
      }
    }
  `,
})
export class AddressBookContactListComponent {
  protected readonly addressBook = inject(AddressBookService);
  protected readonly contacts = this.addressBook.selectSignal((state) => state.contacts);
  protected readonly selectedId = this.addressBook.selectSignal(
    (state) => state.selectedContact?.id,
  );
  protected readonly checked = this.addressBook.selectSignal(
    (state) => state.checkedSelections.contacts,
  );
  protected readonly searchTerm = this.addressBook.selectSignal(
    (state) => state.contactsSearchTerm,
  );
  protected readonly hasFailed = this.addressBook.selectSignal(
    ({ failedLists }) => !!failedLists.contacts,
  );
  protected readonly isLoading = this.addressBook.selectSignal((state) => state.isLoadingContacts);
}
