import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { listInsteadOfVehicle } from '@app/core/navigation/vehicle-paths';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { CircularSpinnerComponent } from '@app/ui/display/circular-spinner.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { asyncScheduler, filter, map, merge, observeOn, take, timer } from 'rxjs';

const TIME_LIMIT = 30_000;

/** Shown while another of the user's dealerships becomes the current one. */
@Component({
  selector: 'dealer-profile-switch',
  imports: [CircularSpinnerComponent, TranslatePipe],
  template: `
    <h1>{{ 'switchingDealerProfiles' | translate }}</h1>
    <circular-spinner [diameter]="40" />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: 20px;
      width: 100%;
      height: 100dvh;
    }

    h1 {
      font-size: 16px;
    }

    circular-spinner {
      color: var(--color-blue);
    }
  `,
})
export class DealerProfileSwitchComponent extends BasePageComponent {
  private readonly notificationService = inject(NotificationService);
  private targetUrl = DEFAULT_ROUTE;

  constructor() {
    super(ComponentName.DealerProfileSwitchComponent);
    this.takeUntilDestroyed(this.route.queryParamMap).subscribe((params) => {
      const path = params.get('path');
      this.targetUrl = path ? listInsteadOfVehicle(path) : DEFAULT_ROUTE;
    });

    const { user$, userDealerId: formerDealerId } = inject(VexaService);
    // A user who only saved a setting comes by here too.
    const switched$ = user$.pipe(
      filter((user) => !!user && user.profile.dealer.id !== formerDealerId),
      map(() => true),
    );
    const expired$ = timer(TIME_LIMIT).pipe(map(() => false));
    this.takeUntilDestroyed(merge(switched$, expired$))
      .pipe(take(1), observeOn(asyncScheduler))
      .subscribe((isSwitched) => void this.leave(isSwitched));
  }

  private async leave(isSwitched: boolean): Promise<void> {
    await this.router.navigateByUrl(this.targetUrl);
    if (!isSwitched) this.notificationService.showError('dealerSwitchFailed');
  }
}
