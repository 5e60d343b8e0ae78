import { Component, inject } from '@angular/core';
import { AddressBookService } from '../store/address-book.service';
import { AbContactDetailHeaderComponent } from './ab-contact-detail-header.component';
import { AbContactDisplayComponent } from './ab-contact-display.component';
import { AbContactFormComponent } from './ab-contact-form.component';

@Component({
  selector: 'address-book-contact-detail',
  imports: [AbContactDetailHeaderComponent, AbContactDisplayComponent, AbContactFormComponent],
  template: `
    @if (contact(); as shown) {
      <ab-contact-detail-header
        [contact]="shown"
        [changesPreview]="preview()"
        [isEditing]="!!savedContact()"
        [isResendingInvite]="isResendingInvite()"
        (editClicked)="addressBook.setIsEditingSelectedContact(true)"
        (deleteClicked)="addressBook.archiveSelectedContact()"
      />
      @if (savedContact(); as saved) {
        <ab-contact-form
          [initialFormValue]="saved._ext.abContactFormValue"
          [groupChoices]="groupChoices()"
          (onChange)="addressBook.setContactFormState($event)"
        />
      } @else {
        <ab-contact-display [contact]="shown" />
      }
    }
  `,
  styleUrl: '../pages/detail-pane.scss',
})
export class AddressBookContactDetailComponent {
  protected readonly addressBook = inject(AddressBookService);
  protected readonly contact = this.addressBook.selectSignal((state) => state.selectedContact);
  protected readonly savedContact = this.addressBook.selectSignal((state) => state.savedContact);
  protected readonly groupChoices = this.addressBook.selectSignal((state) => state.groupChoices);
  protected readonly preview = this.addressBook.selectSignal(
    (state) => state.contactFormState?.formValue?._preview,
  );
  protected readonly isResendingInvite = this.addressBook.selectSignal(
    (state) => state.isResendingInvite,
  );
}
