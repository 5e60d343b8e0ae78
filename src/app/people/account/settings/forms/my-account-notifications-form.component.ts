/*
 * Offers the switch for appraisal emails, with saving and cancelling left to the base class. The
 * switch's value comes from the user passed in, while its visibility is worked out from the
 * logged-in user in the store. A click goes through setValue into the base's draft, and the bar
 * with the actions appears once that draft differs from what is saved.
 */
import { Component, computed, inject } from '@angular/core';
import type { UserProfile } from '@app/core/session/model/user';
import { BooleanSettingRowComponent } from '@app/ui/choices/boolean-setting-row.component';
import { FloatingActionsBarComponent } from '@app/ui/choices/floating-actions-bar.component';
import { MyAccountStore } from '../../store/my-account.store';
import { ProductSettingsControlId } from '../product/product-settings-control-id';
import { ProductSettingsService } from '../product/product-settings.service';
import { SettingsFormBase } from './settings-form.base';

/**
 * The key has to match the field of the profile, because the base emits the changed part of this
 * record as a change to the profile.
 */
interface NotificationsFormValue {
  /**
   * Optional because the record is empty as long as there is no profile.
   */
  new_appraisal_email_notifications?: boolean;
}

@Component({
  selector: 'my-account-notifications-form',
  imports: [BooleanSettingRowComponent, FloatingActionsBarComponent],
  template: `
    @let states = loggedInUserControlStates();
    @if (states.EmailNotificationsSection?.visible) {
      <section>
        <boolean-setting-row
          isAccented
          label="productSettings.emailNotificationsSection.label"
          [controlVisible]="false"
          [disabled]="isLoading()"
        />
        @if (states.NewAppraisalEmailNotifications?.visible) {
          <boolean-setting-row
            label="productSettings.newAppraisalEmailNotifications.label"
            description="productSettings.newAppraisalEmailNotifications.description"
            [controlId]="Id.NewAppraisalEmailNotifications"
            [value]="formValue()?.new_appraisal_email_notifications"
            [disabled]="isLoading()"
            (onChange)="setValue('new_appraisal_email_notifications', $event)"
          />
        }
      </section>
    }
    @if (hasChanges()) {
      <floating-actions-bar
        positionFromBottom="20px"
        [actions]="actions"
        [allActionsDisabled]="isSaving()"
        (actionClicked)="handleAction($event)"
      />
    }
  `,
  styleUrl: './settings-form.scss',
})
export class MyAccountNotificationsFormComponent extends SettingsFormBase<NotificationsFormValue> {
  private readonly service = inject(ProductSettingsService);
  private readonly loggedInUser = inject(MyAccountStore).selectSignal(({ user }) => user);

  protected readonly Id = ProductSettingsControlId;
  /**
   * Recomputed when the store's user changes. Before one is loaded, the service is asked with
   * undefined for both profile and role.
   */
  protected readonly loggedInUserControlStates = computed(() => {
    const user = this.loggedInUser();
    return this.service.calcControlStatesFromLoggedInUser(user?.profile, user?.user_role, true);
  });

  /**
   * Returns a new object each time, as the base demands, so that edits can't reach the profile.
   */
  protected getFormValue(profile: UserProfile | null | undefined): NotificationsFormValue {
    if (!profile) return {};
    // Turns 1, 0 and a missing field into true or false. With the field missing, the saved value
    // is false, so switching on and off again ends at false and leaves nothing to save.
    return { new_appraisal_email_notifications: !!profile.new_appraisal_email_notifications };
  }
}
