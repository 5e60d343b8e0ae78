/*
 * Offers a button that invites the customer of the open appraisal, and picks the way to do it only
 * after the store has caught up with pending work. An invite that passes the validity check is
 * created and sent through the API at once; otherwise the page for a new invitation is opened with
 * what is known. The user may move to another appraisal during each wait, so one check taken at
 * the press decides what may still touch the store or navigate. The record that was created is
 * kept between presses, which lets a failed sending be repeated without creating it twice.
 */
import { Component, computed, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { describeFailure } from '@app/core/session/http/errors';
import type { Outcome } from '@app/core/session/http/outcome';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { hasTaken } from '@app/core/utils/changes-since';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { DrivewayApi } from './driveway-api.service';
import type { DrivewayInvite, DrivewayInviteRecord } from './driveway-invite';
import { DrivewayInviteHelper, fakeContactsEnabled } from './driveway-invite-helper';

/** Invites the customer of a service-drive appraisal, at once when the contacts are complete. */
@Component({
  selector: 'prospect-driveway-appraisal-button',
  imports: [PillButtonComponent],
  template: `
    @if (isVisible()) {
      <pill-button height="42px" label="drivway.buttons.prospectSend" (onClick)="invite()" />
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    pill-button {
      display: block;
      max-width: 320px;
      margin-bottom: var(--space-2);
    }
  `,
})
export class ProspectDrivewayAppraisalButtonComponent {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly appraisalData = inject(AppraisalDataService);
  private readonly api = inject(DrivewayApi);
  private readonly navService = inject(NavService);
  private readonly notificationService = inject(NotificationService);
  private readonly user = inject(VexaService).currentUser;
  private readonly isInStock = inject(OpenVehicleService).isInventoryContext;
  private readonly appraisal = this.appraisalStore.selectSignal((state) => state.appraisal);

  /** Of a vehicle in stock he is the former owner. */
  protected readonly isVisible = computed(
    () =>
      !this.isInStock() &&
      DrivewayInviteHelper.prospectSendDrivewayAppraisalVisible(
        this.appraisal(),
        this.user()?.profile,
      ),
  );
  /**
   * Set for the whole of one press, so a second press during a wait does nothing.
   */
  private isSending = false;
  private created: DrivewayInviteRecord | null = null;

  /** For whom it was pressed, also when another appraisal is opened while this one is saved. */
  protected async invite(): Promise<void> {
    // Read before the first wait, so it describes the appraisal that was open at the press.
    // Without a form value the press ends quietly.
    const pressed = DrivewayInviteHelper.toDrivewayFormValue(this.appraisal());
    if (!pressed || this.isSending) return;
    // Has to be taken before the wait below, since it compares later moments with this visit.
    const isStillOpen = this.appraisalStore.sameVisit();
    this.isSending = true;
    try {
      await this.appraisalStore.catchUp();
      // A colleague may have corrected the customer's phone number.
      const latest = DrivewayInviteHelper.toDrivewayFormValue(this.appraisal());
      // Pressed for appraisal 12 and 12 is still open: the fresher values are used. If 15 is open
      // by now, the values kept from the press for 12 are used, so the invite never mixes the two.
      const invite = latest?.appraisal === pressed.appraisal ? latest : pressed;
      // Visibility is judged for the open appraisal, so it counts only while that is still the one
      // pressed for.
      if (isStillOpen() && !this.isVisible()) {
        this.notificationService.showError('driveway.alert.sendInvite.over');
      } else if (DrivewayInviteHelper.isValidFormValue(invite) && !fakeContactsEnabled()) {
        // Goes ahead even when the user has moved on, whereas the form below would pull him away
        // from where he is now.
        await this.createAndSend(invite, isStillOpen);
      } else if (isStillOpen()) {
        const query = DrivewayInviteHelper.toQueryParams(invite, this.navService.url);
        await this.navService.goToNewDrivewayInvite(query);
      }
    } catch (error) {
      // The customer would be asked about the vehicle as it was.
      console.error('Error saving before an invite', describeFailure(error));
      this.notificationService.showError('driveway.alert.sendInvite.error');
    } finally {
      this.isSending = false;
    }
  }

  private async createAndSend(invite: DrivewayInvite, isStillOpen: () => boolean): Promise<void> {
    // Remembered so that a failure can put back the state from before the sending.
    const { hasLoaded } = this.appraisalStore.getState();
    const show = (progress: { isLoading: boolean; hasLoaded: boolean }) => {
      if (isStillOpen()) this.appraisalStore.setPartialState(progress);
    };
    show({ isLoading: true, hasLoaded: false });
    const outcome = await this.send(DrivewayInviteHelper.getFormValueToSave(invite));
    if (outcome.kind === 'taken') {
      this.notificationService.showSuccess('driveway.alert.sendInvite.success');
      if (isStillOpen()) await this.appraisalData.reloadAppraisal();
      return;
    }
    // The message appears wherever the user is; the loading state is restored only on the visit it
    // belongs to.
    this.notificationService.showError(this.api.textOfUnsent(outcome));
    show({ isLoading: false, hasLoaded });
  }

  /** Another try sends the invitation that was made for the first one. */
  private async send(body: Omit<DrivewayInvite, '_data'>): Promise<Outcome<DrivewayInviteRecord>> {
    // The kept record is reused only when it matches the body. After an edit to the contacts a new
    // one is created, and it replaces the kept one only once the creation has succeeded.
    if (!this.created || !hasTaken(this.created, body)) {
      const outcome = await this.api.createOne(body);
      if (outcome.kind !== 'taken') return outcome;
      this.created = outcome.reply;
    }
    return this.api.sendInvite(this.created);
  }
}
