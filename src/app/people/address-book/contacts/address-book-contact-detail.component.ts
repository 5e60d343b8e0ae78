/*
 * Shows the store's selected contact as a header above either the edit form or the plain display.
 * Actions go to AddressBookContactsService and their results come back through store signals, so
 * this component holds no state of its own. What is typed takes the same way round and reaches the
 * header as a preview. If a form was left unsent, editing opens again once a contact is there.
 */
import { Component, effect, inject, untracked } from '@angular/core';
import { isFormUnsent } from '@app/ui/forms/base/unsent-fields';
import { AddressBookContactsService } from '../store/address-book-contacts.service';
import { AddressBookStore } from '../store/address-book.store';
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
        [isEditing]="!!formStart()"
        [isDeleting]="isChanging()"
        [isResendingInvite]="isResendingInvite()"
        (editClicked)="service.setIsEditingSelectedContact(true)"
        (deleteClicked)="service.archiveSelectedContact()"
      />
      @if (formStart(); as start) {
        <ab-contact-form
          [inert]="isChanging()"
          [initialFormValue]="start"
          [groupChoices]="groupChoices()"
          (onChange)="service.setContactFormState($event)"
        />
      } @else {
        <ab-contact-display [contact]="shown" />
      }
    }
  `,
  styleUrl: '../pages/detail-pane.scss',
})
export class AddressBookContactDetailComponent {
  private readonly store = inject(AddressBookStore);
  protected readonly service = inject(AddressBookContactsService);
  protected readonly contact = this.store.selectSignal((state) => state.selectedContact);
  /**
   * Doubles as the editing flag: with a value the form opens on it, without one the display is
   * shown. It is separate from contactFormState, which holds what the form reports.
   */
  protected readonly formStart = this.store.selectSignal((state) => state.contactFormStart);
  protected readonly groupChoices = this.store.selectSignal((state) => state.groupChoices);
  protected readonly preview = this.store.selectSignal(
    (state) => state.contactFormState?.formValue?._preview,
  );
  /**
   * Serves two ends: the form becomes inert and the header's delete button shows progress.
   */
  protected readonly isChanging = this.store.selectSignal((state) => state.isLoadingContact);
  protected readonly isResendingInvite = this.store.selectSignal(
    (state) => state.isResendingInvite,
  );

  constructor() {
    if (!isFormUnsent('ab-contact-form')) return;
    // The contact may be selected only after this component is created, so the effect waits for
    // it. It first runs after the constructor, when waiting is already assigned.
    const waiting = effect(() => {
      if (!this.contact()) return;
      // Once is enough. Otherwise the next contact to be selected would open in editing too.
      waiting.destroy();
      // Keeps signals read inside the service from becoming dependencies of this effect.
      untracked(() => this.service.setIsEditingSelectedContact(true));
    });
  }
}
