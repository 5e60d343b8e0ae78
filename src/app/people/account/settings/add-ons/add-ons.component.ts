import { Component, computed, inject, input, output } from '@angular/core';
import type { UserProfile } from '@app/core/session/model/user';
import { compact } from '@app/core/utils/lists';
import { AddOnId } from '@app/people/credentials/add-on-id';
import { AddOnsAuthService } from '@app/people/credentials/add-ons-auth.service';
import type { AddOnsStatusTextLookup } from '@app/people/credentials/add-ons.service';
import { UserManagementModalService } from '@app/people/users/dialogs/user-management-modal.service';
import type { UserManagementFullUser } from '@app/people/users/model/user-records';
import { FloatingActionsBarComponent } from '@app/ui/choices/floating-actions-bar.component';
import { flag, or } from '@app/ui/input-transforms';
import type { Observable } from 'rxjs';
import { MyAccountStore } from '../../store/my-account.store';
import { SettingsFormBase } from '../forms/settings-form.base';
import type { FieldChange } from '../product/product-settings-section.base';
import { AddOnBlockComponent } from './add-on-block.component';
import { type AddOnBlockConfig, AddOnCatalogue } from './add-on-catalogue';

type AddOnsFormValue = Partial<UserProfile>;

/** The outside services that a user can connect. */
@Component({
  selector: 'add-ons',
  imports: [AddOnBlockComponent, FloatingActionsBarComponent],
  template: `
    @if (formValue(); as values) {
      <div>
        @for (addOn of availableAddOns(); track addOn.id) {
          <add-on-block
            [attr.data-qa]="'add-on-block-' + addOn.id"
            [config]="addOn"
            [buttonText]="addOn.buttonText"
            [statusText]="statusTextLookup()[addOn.id]"
            [value]="addOn.profileField && values[addOn.profileField]"
            (buttonToggled)="setValue(addOn.profileField, $event)"
            (customSetupButtonClicked)="handleButtonClick(addOn.id)"
          />
        }
      </div>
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
  styleUrl: '../forms/settings-form.scss',
})
export class AddOnsComponent extends SettingsFormBase<AddOnsFormValue> {
  readonly showCarfax = input(false, { transform: flag });
  readonly kestrinAllowed = input(false, { transform: flag });
  readonly statusTextLookup = input({}, { transform: or<AddOnsStatusTextLookup>({}) });

  readonly userUpdated = output<UserManagementFullUser>();
  /** For a field that is saved at once instead of with the others. */
  readonly onFieldChange = output<FieldChange>();

  private readonly auth = inject(AddOnsAuthService);
  private readonly modals = inject(UserManagementModalService);
  private readonly accountUser = inject(MyAccountStore).selectSignal(({ user }) => user);

  /** The country is that of the person who is logged in, whoever's account is shown. */
  protected readonly availableAddOns = computed<AddOnBlockConfig[]>(() => {
    const user = this.accountUser();
    if (!user) return [];
    const { isCanadaUser } = user._ext;
    const { Monroney, Carfax, Autocheck, Kestrin } = AddOnCatalogue;
    return compact([
      Monroney,
      this.showCarfax() && !isCanadaUser ? Carfax : null,
      isCanadaUser ? null : Autocheck,
      this.kestrinAllowed() ? Kestrin : null,
    ]);
  });

  protected getFormValue(profile: UserProfile | null | undefined): AddOnsFormValue {
    const fields = profile
      ? compact(this.availableAddOns().map((addOn) => addOn.profileField))
      : [];
    return Object.fromEntries(fields.map((field) => [field, profile?.[field]]));
  }

  protected handleButtonClick(id: AddOnId): void {
    const user = this.user();
    if (id === AddOnId.Kestrin) {
      this.modals
        .openKestrinDevicesModal({})
        .subscribe((response) => this.debugLog('deviceModalResponse', response));
    } else if (user) {
      this.connect(id, user)?.subscribe((updated) => this.userUpdated.emit(updated));
    }
  }

  private connect(
    id: AddOnId,
    user: UserManagementFullUser,
  ): Observable<UserManagementFullUser> | null {
    if (id === AddOnId.Carfax) return this.auth.loginToCarfaxViaModal(user);
    if (id === AddOnId.Autocheck) return this.auth.editAutocheckCredsViaModal(user);
    return id === AddOnId.Monroney ? this.auth.editMonroneyCredsViaModal(user) : null;
  }
}
