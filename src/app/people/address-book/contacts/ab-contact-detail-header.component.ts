/*
 * Translates a contact and its parent's flags into the shared title row. Clicks on edit and delete
 * go up as outputs, while a click on the invite link goes straight to AddressBookContactsService.
 * Without a contact nothing is drawn.
 */
import { Component, inject, input, output } from '@angular/core';
import { flag, flagOr } from '@app/ui/input-transforms';
import { ContactDetailHeaderTitleRowComponent } from '@app/ui/records/contact-detail-header-title-row.component';
import type { ContactPreview } from '@app/ui/records/contact-form-value';
import type { AddressBookContact, AddressBookSimpleContact } from '../model/contact';
import { AddressBookContactsService } from '../store/address-book-contacts.service';

/** Who the detail is about. While the contact is edited it shows what is being typed. */
@Component({
  selector: 'ab-contact-detail-header',
  imports: [ContactDetailHeaderTitleRowComponent],
  template: `
    @if (contact(); as person) {
      <contact-detail-header-title-row
        linkText="common.resendInvite"
        [avatarName]="person._ext.fullName || person.email"
        [avatarImageUrl]="person._ext.photoUrl"
        [avatarColorSeed]="person.email"
        [titleText]="changesPreview()?.lineOne || person._ext.fullNameOrEmailDisplay"
        [descriptionText]="changesPreview()?.lineTwo || person._ext.jobTitleAndDealership"
        [showInvited]="person._ext.showInvited"
        [linkVisible]="person._ext.showInvited"
        [linkDisabled]="isResendingInvite()"
        [linkLoading]="isResendingInvite()"
        [hasEditButton]="canChange()"
        [hasDeleteButton]="canChange()"
        [deleteLoading]="isDeleting()"
        [isEditing]="isEditing()"
        (editClicked)="editClicked.emit()"
        (deleteClicked)="deleteClicked.emit()"
        (linkClicked)="contacts.resendInviteToSelectedContact()"
      />
    }
  `,
})
export class AbContactDetailHeaderComponent {
  readonly contact = input<AddressBookContact | AddressBookSimpleContact | null>();
  readonly isEditing = input(false, { transform: flag });
  readonly isDeleting = input(false, { transform: flag });
  /**
   * Disables the link as well as showing its progress, so a second invite can't be asked for by
   * clicking while the first is under way.
   */
  readonly isResendingInvite = input(false, { transform: flag });
  /**
   * Each line replaces the saved text only when it has content. With an empty lineOne and a filled
   * lineTwo, the title stays the saved name and only the description changes.
   */
  readonly changesPreview = input<ContactPreview | null>();
  /** Off for people who aren't contacts yet. */
  readonly canChange = input(true, { transform: flagOr(true) });

  readonly editClicked = output();
  /**
   * Only reports the click. The parent does the deleting and reports progress back through
   * isDeleting.
   */
  readonly deleteClicked = output();

  /**
   * The resend call takes no contact and works on the selected one, so the contact shown with a
   * visible link has to be the selected one.
   */
  protected readonly contacts = inject(AddressBookContactsService);
}
