import { inject, Injectable, Injector } from '@angular/core';
import { BaseService } from '@app/core/base/base-service';
import type { VexaUser } from '@app/core/session/model/user';
import { WindowService } from '@app/core/state/window.service';

type LoginServices = typeof import('@app/signed-in');

/** Starts the services of the application, and those of each user at login. */
@Injectable({ providedIn: 'root' })
export class ServiceBus extends BaseService {
  private readonly injector = inject(Injector);
  private readonly windowService = inject(WindowService);

  private user: VexaUser | null = null;
  private loginServices: LoginServices | null = null;

  override init(): void {
    if (this.didInit) {
      return;
    }
    this.windowService.init();
    super.init();
  }

  /** The services of a user load with the first login, to keep the login page light. */
  async onLogin(user: VexaUser): Promise<void> {
    this.user = user;
    const services = (this.loginServices ??= await import('@app/signed-in'));
    const isStillLoggedIn = this.user === user;
    if (isStillLoggedIn) {
      await services.startLoginServices(this.injector, user);
    }
  }

  /** The user stays, and so do most services. */
  onDealerSwitch(user: VexaUser): void {
    void this.loginServices?.startDealershipServices(this.injector, user);
    void this.loginServices?.openNewDealership(this.injector, user);
  }

  onLogout(): void {
    this.user = null;
    this.loginServices?.stopLoginServices(this.injector);
  }
}
