/*
 * Holds the dealerships a user can choose from and carries out a switch between them. A login
 * loads the choices, and the end of a user's scope resets the store, so the list doesn't outlast
 * its user. A switch runs in a fixed order: open the switch page, change the dealership through
 * VexaService, then reauthenticate. If a step throws, the user is sent back to the former page and
 * sees an error.
 */
import { inject, Injectable } from '@angular/core';
import { AuthService } from '@app/session/auth/auth.service';
import { logError } from '@app/session/http/errors';
import { VexaApiService } from '@app/session/vexa/vexa-api.service';
import { VexaService } from '@app/session/vexa/vexa.service';
import { BaseStore } from '../base/base-store';
import { Choice } from '../common/choices';
import { NavService } from '../navigation/nav.service';
import { NotificationService } from '../notifications/notification.service';
import { UserScope } from '../state/user-scope';
import { sameStill } from '../utils/still';

export interface DealerSwitchState {
  dealerChoices: Choice<number>[];
  isSwitching: boolean;
}

/** The dealerships of the user, and the way from one to another. */
@Injectable({ providedIn: 'root' })
export class DealerSwitchService extends BaseStore<DealerSwitchState> {
  private readonly auth = inject(AuthService);
  private readonly vexa = inject(VexaService);
  private readonly vexaApi = inject(VexaApiService);
  private readonly navService = inject(NavService);
  private readonly notifications = inject(NotificationService);
  private readonly userScope = inject(UserScope);

  constructor() {
    super({ dealerChoices: [], isSwitching: false });
    this.userScope.onEnd(() => this.resetForNewUser());
    this.takeUntilDestroyed(this.vexa.onLogin$).subscribe(() => void this.loadChoices());
  }

  /** The page of the switch must be open first: it waits for the next user. */
  async switchDealer(dealerId: number): Promise<void> {
    // Read before the first navigation, since afterwards the address is that of the switch page.
    const formerUrl = this.navService.url;
    this.setState({ isSwitching: true });
    try {
      await this.navService.goToDealerProfileSwitch();
      await this.vexa.switchDealer(dealerId);
      await this.auth.reauthenticate();
    } catch (error) {
      logError(error);
      await this.navService.navigateByUrl(formerUrl);
      this.notifications.showError('dealerSwitchFailed');
    } finally {
      // Runs after success and failure alike, even if the way back throws, so isSwitching can't
      // stay true.
      this.setState({ isSwitching: false });
    }
  }

  private async loadChoices(): Promise<void> {
    // Taken before the request: if the user has changed by the time the answer arrives, the answer
    // is dropped. A failed request counts as an empty list.
    const isSameUser = sameStill(() => this.userScope.current);
    const dealerChoices = await this.vexaApi.fetchDealershipChoices().catch(() => []);
    if (isSameUser()) {
      this.setState({ dealerChoices });
    }
  }
}
