/*
 * Lists the catalogue's services that are open to the logged-in user and starts the right dialog
 * when a card's button is clicked. Two users are in play: the logged-in one from the store decides
 * which cards appear, while the one passed in is whose credentials are edited. When a credentials
 * dialog yields an updated user, it is passed on to the parent, as this component doesn't write to
 * the store.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { AddOnId } from '@app/people/credentials/add-on-id';
import { AddOnsAuthService } from '@app/people/credentials/add-ons-auth.service';
import type { AddOnsStatusTextLookup } from '@app/people/credentials/add-ons.service';
import { UserManagementModalService } from '@app/people/users/dialogs/user-management-modal.service';
import type { UserManagementFullUser } from '@app/people/users/model/user-records';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { flag, or } from '@app/ui/input-transforms';
import { MyAccountStore } from '../../store/my-account.store';
import { AddOnCatalogue } from './add-on-catalogue';

/** The outside services that a user can connect, each in a dialog of its own, which saves. */
@Component({
  selector: 'add-ons, add-on-block',
  imports: [PillButtonComponent, TranslationComponent],
  template: `
    @for (addOn of availableAddOns(); track addOn.id) {
      @let status = statusTextLookup()[addOn.id];
      <div class="card" [attr.data-qa]="'add-on-block-' + addOn.id">
        <div class="content">
          <img [alt]="addOn.photoText" [src]="addOn.photo" />
          <translation class="description" [t]="addOn.description" />
        </div>
        <div class="action">
          <pill-button
            isBoxy
            minWidth="120px"
            [label]="addOn.buttonText ?? 'common.setup'"
            [subject]="addOn.photoText"
            [flavorKey]="status ? 'lightBlueBorderBlackText' : 'lightBlueBg'"
            (onClick)="setUp(addOn.id)"
          />
          @if (status) {
            <translation class="status" [t]="status" />
          }
        </div>
      </div>
    }
  `,
  styleUrl: './add-ons.component.scss',
})
export class AddOnsComponent {
  /**
   * The account being edited, which is handed to the credentials dialogs.
   */
  readonly user = input.required<UserManagementFullUser>();
  readonly showCarfax = input(false, { transform: flag });
  readonly kestrinAllowed = input(false, { transform: flag });
  /** Has a text exactly for connected services. */
  readonly statusTextLookup = input({}, { transform: or<AddOnsStatusTextLookup>({}) });

  /**
   * Emits for the credentials dialogs only; the Kestrin dialog reports nothing back here.
   */
  readonly userUpdated = output<UserManagementFullUser>();

  private readonly auth = inject(AddOnsAuthService);
  private readonly modals = inject(UserManagementModalService);
  private readonly accountUser = inject(MyAccountStore).selectSignal(({ user }) => user);

  /** The country is that of the person who is logged in, whoever's account is shown. */
  protected readonly availableAddOns = computed(() => {
    // Without a logged-in user there is no country to go by, so no card is shown, not even those
    // that don't depend on it.
    const user = this.accountUser();
    if (!user) return [];
    const { isCanadaUser } = user._ext;
    // An id without an entry reads as undefined and is filtered out, so a service added to the
    // catalogue stays hidden until it gets a rule here. For a Canadian user with both inputs on,
    // Monroney and Kestrin remain; for any other user with both inputs off, Monroney and
    // Autocheck.
    const isAvailable: Partial<Record<AddOnId, boolean>> = {
      Monroney: true,
      Carfax: this.showCarfax() && !isCanadaUser,
      Autocheck: !isCanadaUser,
      Kestrin: this.kestrinAllowed(),
    };
    return AddOnCatalogue.filter(({ id }) => isAvailable[id]);
  });

  protected setUp(id: AddOnId): void {
    if (id === AddOnId.Kestrin) this.modals.openKestrinDevicesModal();
    else this.connect(id).subscribe((updated) => this.userUpdated.emit(updated));
  }

  /**
   * The last return takes every id not handled above it. A further service needs a branch of its
   * own, or its button would open the Monroney dialog.
   */
  private connect(id: AddOnId) {
    const user = this.user();
    if (id === AddOnId.Carfax) return this.auth.loginToCarfaxViaModal(user);
    if (id === AddOnId.Autocheck) return this.auth.editAutocheckCredsViaModal(user);
    return this.auth.editMonroneyCredsViaModal(user);
  }
}
