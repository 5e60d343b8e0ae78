/*
 * Switches the dealership's profile between reading and editing, and shows a loading or failed
 * state while there is no dealer. The account store decides which: the editing flag is checked
 * first, then the dealer. The photo box and the form appear together while editing, and the form
 * also waits for an initial value. Edits, cancelling and submitting all go back to the store.
 */
import { Component, computed, inject, viewChild } from '@angular/core';
import { isFormUnsent } from '@app/ui/forms/base/unsent-fields';
import { focusWhileEditing } from '@app/people/users/focus-while-editing';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { DealerProfileFormValue } from '../store/dealer-profile-form-value';
import { MyAccountStore } from '../store/my-account.store';
import { DealerPhotoUploadComponent } from './dealer-photo-upload.component';
import { DealerProfileDisplayComponent } from './dealer-profile-display.component';
import { DealerProfileFormComponent } from './dealer-profile-form.component';

@Component({
  selector: 'dealer-profile-account-details',
  imports: [
    DealerPhotoUploadComponent,
    DealerProfileDisplayComponent,
    DealerProfileFormComponent,
    ListStateComponent,
  ],
  template: `
    @if (state().isEditingDealer) {
      <dealer-photo-upload />
      @if (initialFormValue(); as value) {
        <dealer-profile-form
          [inert]="state().isLoadingDealer || state().isSavingDealerPhoto"
          [initialFormValue]="value"
          [isSaving]="state().isLoadingDealer"
          (hasChangesUpdated)="setHasChanges($event)"
          (onCancel)="setIsEditing(false)"
          (onSubmit)="handleSubmit($event)"
        />
      }
    } @else if (state().dealer) {
      <dealer-profile-display />
    } @else {
      <list-state
        failedText="myAccount.dealerProfile.notLoaded"
        [isLoading]="!state().didLoadingFail"
        [hasFailed]="state().didLoadingFail"
        (retried)="load()"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 24px;
      align-items: stretch;
    }
  `,
})
export class DealerProfileAccountDetailsComponent {
  private readonly store = inject(MyAccountStore);
  protected readonly state = this.store.selectSignal((state) => state);
  /**
   * Calls a field that is assigned further down. This works because a computed signal runs when it
   * is first read, not when it is created.
   */
  protected readonly initialFormValue = computed(() =>
    this.buildFormValue(this.state().dealer?.dealer),
  );

  /**
   * Holds the photo box only while editing, and is undefined otherwise.
   */
  private readonly photo = viewChild(DealerPhotoUploadComponent);

  constructor() {
    // If the form still has unsent fields, editing is switched on so that the user returns to
    // them.
    if (isFormUnsent('dealer-profile-form')) this.store.setIsEditingDealer(true);
    // The narrow computed signal notifies only when the editing flag flips, not on every change of
    // the account state.
    focusWhileEditing(computed(() => this.state().isEditingDealer));
    this.load();
  }

  /**
   * Runs at creation and again when the user retries after a failure.
   */
  protected load(): void {
    void this.store.fetchDealerWhenUserLoaded();
  }

  /**
   * Called as a member of this component, so inside it "this" would be the component and not the
   * form value class. The function must not depend on it.
   */
  protected readonly buildFormValue = DealerProfileFormValue.fromDealer;

  protected setHasChanges(hasChanges: boolean): void {
    this.store.setDealerFormHasChanges(hasChanges);
  }

  protected setIsEditing(isEditing: boolean): void {
    this.store.setIsEditingDealer(isEditing);
  }

  /** A picture that was chosen belongs to what is saved. */
  protected async handleSubmit(value: DealerProfileFormValue): Promise<void> {
    // The picture goes first, and the form is submitted only if that step gives a truthy result.
    // If it fails, the profile fields are not sent. Without a photo box the result is undefined,
    // and nothing is submitted.
    if (await this.photo()?.saveInMemoryPhoto()) await this.store.handleDealerFormSubmit(value);
  }
}
