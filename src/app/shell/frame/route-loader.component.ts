/*
 * Shows a spinner while the router is navigating. The router's events set a flag in the store, and
 * the host's display follows that flag, so a change to it from elsewhere shows or hides the
 * spinner as well.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  NavigationCancel,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  NavigationStart,
  Router,
} from '@angular/router';
import { AppStore } from '@app/core/state/app-store';
import { CircularSpinnerComponent } from '@app/ui/display/circular-spinner.component';

/**
 * Without NavigationCancel, for one, a navigation that a guard refuses would leave the spinner on
 * until a later one ended.
 */
const ENDS = [NavigationEnd, NavigationCancel, NavigationError, NavigationSkipped];

/** The spinner over the page while the router moves to another one. */
@Component({
  selector: 'route-loader',
  imports: [CircularSpinnerComponent],
  template: '<div class="box"><circular-spinner [diameter]="40" /></div>',
  styles: `
    :host {
      position: fixed;
      inset: 0;
      z-index: var(--layer-panel);
      align-items: center;
      justify-content: center;
      pointer-events: none;
      /* Most pages are there sooner: it would only flash. */
      animation: appear 150ms 150ms both;
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
    }

    .box {
      display: flex;
      align-items: center;
      justify-content: center;
      width: 74px;
      height: 74px;
      border-radius: 12px;
      color: var(--color-blue);
      background: rgb(255 255 255 / 85%);
    }
  `,
  host: { '[style.display]': "isLoading() ? 'flex' : 'none'" },
})
export class RouteLoaderComponent {
  private readonly appStore = inject(AppStore);
  /**
   * Going from none to flex starts the animation anew, so its delay counts for each navigation.
   */
  protected readonly isLoading = this.appStore.selectSignal(({ isLoading }) => isLoading);

  constructor() {
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => {
        // A redirect by a guard gives start, cancel, start, end: the flag goes true, false, true,
        // false. Events in between leave it alone.
        if (event instanceof NavigationStart) this.appStore.setIsLoading(true);
        else if (ENDS.some((end) => event instanceof end)) this.appStore.setIsLoading(false);
      });
  }
}
