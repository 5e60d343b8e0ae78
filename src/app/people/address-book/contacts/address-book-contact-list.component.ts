import { Component, inject } from '@angular/core';
import { NoContentDisplayComponent } from '@app/ui/display/no-content-display.component';
import { NoRecordsDisplayComponent } from '@app/ui/display/no-records-display.component';
import { AddressBookService } from '../store/address-book.service';
import { AbContactRowComponent } from './ab-contact-row.component';

@Component({
  selector: 'address-book-contact-list',
  imports: [AbContactRowComponent, NoContentDisplayComponent, NoRecordsDisplayComponent],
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
      @if (isSearch() && !isLoading()) {
        <no-content-display fontSize="14px" text="noMatchingRecordsFound" />
      } @else {
        <no-records-display
          image="assets/images/add_user.svg"
          text="addressBook.noContact.text"
          [isLoading]="isLoading()"
        />
      }
    }
  `,
  styles: `
    no-content-display {
      padding: var(--space-6);
      text-align: center;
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
  protected readonly isSearch = this.addressBook.selectSignal(
    (state) => !!state.contactsSearchTerm,
  );
  protected readonly isLoading = this.addressBook.selectSignal((state) => state.isLoadingContacts);
}
