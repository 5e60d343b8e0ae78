/* The dialogs of the address book, fetched together on first use. */
export { AbGroupMembersModalComponent } from './ab-group-members-modal.component';
export { AddContactsToGroupModalComponent } from './add-contacts-to-group-modal.component';
export { CreateContactModalComponent } from './create-contact-modal.component';
export { CreateGroupModalComponent } from './create-group-modal.component';
