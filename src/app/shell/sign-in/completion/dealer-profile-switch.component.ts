/*
 * Waits until the session's switching flag is false, then opens the page named by the `path` query
 * parameter. The dealership id is noted at construction and compared once the flag has fallen,
 * which tells a completed switch from one that changed nothing. After a real switch the path goes
 * through listInsteadOfRecord, because it may point at a record of the former dealership.
 */
import { Component, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { listInsteadOfRecord } from '@app/core/navigation/vehicle-paths';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { SessionState } from '@app/core/state/session-state';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { CircularSpinnerComponent } from '@app/ui/display/circular-spinner.component';
import { asyncScheduler, filter, observeOn } from 'rxjs';

/** Shown while another of the user's dealerships becomes the current one; then it leads on. */
@Component({
  selector: 'dealer-profile-switch',
  imports: [CircularSpinnerComponent, TranslatePipe],
  template: `
    <!-- Afterwards the next page is loading, which has a spinner of its own. -->
    @if (isSwitching()) {
      <h1>{{ 'switchingDealerProfiles' | translate }}</h1>
      <circular-spinner [diameter]="40" />
    }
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
  protected readonly isSwitching = inject(SessionState).isSwitching;

  constructor() {
    super(ComponentName.DealerProfileSwitchComponent);
    const vexaService = inject(VexaService);
    // Has to be read before the switch is through; read later, it would equal the new id and no
    // switch would ever be noticed.
    const formerDealerId = vexaService.userDealerId;
    // The observable starts with the current value, so a page opened while no switch is running
    // leads on as well instead of waiting for a change. The async scheduler moves the rest to a
    // later task, after the code that lowered the flag has finished.
    this.takeUntilDestroyed(toObservable(this.isSwitching))
      .pipe(
        filter((isSwitching) => !isSwitching),
        observeOn(asyncScheduler),
      )
      .subscribe(() => {
        const path = this.route.snapshot.queryParamMap.get('path') ?? DEFAULT_ROUTE;
        const isSwitched = vexaService.userDealerId !== formerDealerId;
        // From dealership 7 to 9 the path is converted; if the id is still 7, it is opened as it
        // stands.
        const target = isSwitched ? listInsteadOfRecord(path) : path;
        // Replaces this page in the history, so that the back button doesn't return to the
        // spinner.
        void this.router.navigateByUrl(target, { replaceUrl: true });
      });
  }
}
