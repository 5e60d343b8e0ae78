/*
 * Switches between a read view and an edit form for the user's own data, by the store's
 * isEditingUser flag. The edit button, the form's cancel event and the constructor all set that
 * flag through the store, and the template follows it. Submitting goes through the photo box first
 * and then hands the form value to the store. Nothing is rendered until the store holds a user.
 */
import { Component, computed, inject, viewChild } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { isFormUnsent } from '@app/ui/forms/base/unsent-fields';
import { focusWhileEditing } from '@app/people/users/focus-while-editing';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { ContactDetailHeaderTitleRowComponent } from '@app/ui/records/contact-detail-header-title-row.component';
import { MyAccountRouteId, MyAccountSubRoute } from '../store/my-account-codes';
import { type AccountFormValue, MyAccountStore } from '../store/my-account.store';
import { MyAccountFormComponent } from './my-account-form.component';
import { MyAccountPhotoUploadComponent } from './my-account-photo-upload.component';
import { MyAccountUserDisplayComponent } from './my-account-user-display.component';

/** The user's own name, phone, photo and role, to read or to edit. */
@Component({
  selector: 'my-profile-account-details',
  imports: [
    ContactDetailHeaderTitleRowComponent,
    MyAccountFormComponent,
    MyAccountPhotoUploadComponent,
    MyAccountUserDisplayComponent,
    PillButtonComponent,
  ],
  template: `
    @if (state().user; as user) {
      @if (state().isEditingUser) {
        <my-account-photo-upload />
        <my-account-form
          [inert]="state().isSavingUser || state().isSavingPhoto"
          [initialFormValue]="user._ext.initialFormValue"
          [isSaving]="state().isLoadingUser"
          (hasChangesUpdated)="store.setPartialState({ hasFormChanges: $event })"
          (onCancel)="setIsEditing(false)"
          (onSubmit)="handleSubmit($event)"
        />
      } @else {
        <contact-detail-header-title-row
          hasEditButton
          [avatarName]="user._ext.fullNameOrEmail"
          [avatarColorSeed]="user.user.email"
          [avatarImageUrl]="state().hasValidPhoto ? user.profile.profile_picture_url : null"
          [titleText]="user._ext.fullNameOrEmail"
          [descriptionText]="state().contactBrowserRowConfig?.lineTwoText"
          (editClicked)="setIsEditing(true)"
        />
        <my-account-user-display [user]="user" />
        <pill-button
          data-qa="account-details-change-password-button"
          isBoxy
          label="changePassword"
          flavorKey="lightBlueBorderBlackText"
          minWidth="131px"
          height="30px"
          (onClick)="goToChangePassword()"
        />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 24px;
    }

    pill-button {
      align-self: flex-start;
    }
  `,
})
export class MyProfileAccountDetailsComponent {
  private readonly navService = inject(NavService);
  protected readonly store = inject(MyAccountStore);
  protected readonly state = this.store.selectSignal((state) => state);

  /**
   * Undefined in the read view, because the photo box is in the template only while a user is
   * being edited.
   */
  private readonly photo = viewChild(MyAccountPhotoUploadComponent);

  constructor() {
    // Checked once, at creation: if the form is reported as unsent, the component opens in edit
    // mode, so the form and not the read view is rendered first.
    if (isFormUnsent('my-account-form')) this.store.setIsEditingUser(true);
    // Gets a signal and not the current value, so that later switches of the mode can be followed
    // too.
    focusWhileEditing(computed(() => this.state().isEditingUser));
  }

  protected setIsEditing(isEditing: boolean): void {
    this.store.setIsEditingUser(isEditing);
  }

  /** A picture that was chosen belongs to what is saved. */
  protected async handleSubmit(value: AccountFormValue): Promise<void> {
    // The photo goes first, and its result decides: a falsy one keeps the form value from being
    // submitted at all. The same happens when there is no photo box, since awaiting undefined
    // gives undefined.
    if (await this.photo()?.saveInMemoryPhoto()) await this.store.handleFormSubmit(value);
  }

  /**
   * The password form is a view with its own route, so this navigates and leaves the store's edit
   * flag alone.
   */
  protected goToChangePassword(): void {
    void this.navService.goToMyAccountView(
      MyAccountRouteId.MyProfile,
      MyAccountSubRoute.ChangePassword,
    );
  }
}
