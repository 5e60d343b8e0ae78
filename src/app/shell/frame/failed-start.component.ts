/*
 * Shows an alert with a retry button when the router's first navigation fails, and nothing
 * otherwise. A signal made from the router's events decides which, and the button leaves the rest
 * to a reload.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationError, Router } from '@angular/router';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { filter, map, takeWhile } from 'rxjs';

/** Stands in for the first page when it can't be loaded: without it the window stays empty. */
@Component({
  selector: 'failed-start',
  imports: [TranslatePipe],
  template: `
    @if (hasFailed()) {
      <div role="alert">
        <p>{{ 'ERROR_SERVER_UNAVAILABLE' | translate }}</p>
        <button type="button" (click)="tryAgain()">{{ 'tryAgain' | translate }}</button>
      </div>
    }
  `,
  styles: `
    div {
      position: fixed;
      inset: 0;
      display: grid;
      align-content: center;
      justify-items: center;
      gap: 16px;
      padding: 24px;
      font-size: 16px;
      line-height: 24px;
      text-align: center;
    }

    p {
      max-width: 40ch;
    }

    button {
      padding: 12px 32px;
      border-radius: 24px;
      color: var(--color-white);
      background: var(--color-royal-blue);
      cursor: pointer;
    }
  `,
})
export class FailedStartComponent {
  /**
   * The signal is undefined until a navigation ends or fails, so nothing is drawn before. The
   * first success passes one last false and ends the stream: an error on a later page doesn't
   * bring the alert back.
   */
  protected readonly hasFailed = toSignal(
    inject(Router).events.pipe(
      filter((event) => event instanceof NavigationEnd || event instanceof NavigationError),
      map((event) => event instanceof NavigationError),
      takeWhile((hasFailed) => hasFailed, true),
    ),
  );

  /**
   * Loads the whole document again, so the application starts afresh.
   */
  protected tryAgain(): void {
    location.reload();
  }
}
