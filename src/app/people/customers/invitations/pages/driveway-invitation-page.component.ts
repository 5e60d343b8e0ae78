/*
 * Shows the invitation that the address names: the success panel once it is sent, else the form
 * once its first values exist, else the loading or failed state with a retry. The page keeps no
 * data of its own. The id goes from the route to DrivewayStore, and what the form reports goes to
 * the same store.
 */
import { Component, DestroyRef, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { DrivewayRouteParam } from '../driveway-codes';
import { DrivewayInviteFormComponent } from '../driveway-invite-form.component';
import { DrivewayStore } from '../driveway.store';
import { DrivewayInviteSuccessComponent } from './driveway-invite-success.component';
import { DrivewayModalContainerComponent } from './driveway-modal-container.component';

@Component({
  selector: 'driveway-invitation-page',
  imports: [
    DrivewayInviteFormComponent,
    DrivewayInviteSuccessComponent,
    DrivewayModalContainerComponent,
    ListStateComponent,
  ],
  template: `
    <driveway-modal-container>
      @if (state().sentSuccessVisible) {
        <driveway-invite-success />
      } @else if (state().initialFormValue) {
        @for (form of [state().openInvite]; track form) {
          <driveway-invite-form
            [initialFormValue]="state().initialFormValue"
            (onChange)="store.handleFormStateChange($event)"
          />
        }
      } @else {
        <list-state
          failedText="driveway.invite.notLoaded"
          [isLoading]="state().isLoadingRecords"
          [hasFailed]="state().didLoadingFail"
          (retried)="store.onInviteEditPageLanding(inviteId())"
        />
      }
    </driveway-modal-container>
  `,
})
export class DrivewayInvitationPageComponent extends BasePageComponent {
  protected readonly store = inject(DrivewayStore);
  /**
   * The template tracks its one-item loop by openInvite: a new value builds a fresh form, while an
   * unchanged one keeps the form and what was typed in it.
   */
  protected readonly state = this.store.selectSignal(
    ({ openInvite, initialFormValue, sentSuccessVisible, isLoadingRecords, didLoadingFail }) => ({
      openInvite,
      initialFormValue,
      sentSuccessVisible,
      isLoadingRecords,
      didLoadingFail,
    }),
  );

  constructor() {
    super(ComponentName.DrivewayInvitationPageComponent);
    inject(DestroyRef).onDestroy(() => this.store.onLeaving());
    this.store.onInviteEditPageLanding(this.inviteId());
    // The constructor does not run again when the router keeps this component for another id, so a
    // change from 5 to 6 is picked up here. Comparing with selectedId avoids a second landing on
    // the same invitation.
    this.navigationEndEvents$.subscribe(() => {
      if (this.inviteId() !== this.store.getState().selectedId) {
        this.store.onInviteEditPageLanding(this.inviteId());
      }
    });
  }

  protected inviteId(): string {
    // Without the parameter the id is an empty string, so the store is never handed undefined.
    return this.navService.routeParams[DrivewayRouteParam.INVITE_ID] ?? '';
  }
}
