/*
 * Draws a thin line that fades in and sweeps across while the shared loading service reports
 * running work. It has no input, so all instances on a page show the same state.
 */
import { Component, inject } from '@angular/core';
import { LoadingBarService } from './loading-bar.service';

/** Shows whether anything that was started is still running. */
@Component({
  selector: 'progress-line',
  template: `<span class="line" [class.running]="progress.isRunning()"></span>`,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      width: 100%;
      height: 5px;
    }

    .line {
      display: block;
      width: 100%;
      height: 100%;
      background: var(--color-blue);
      transform: translateX(-100%);
      opacity: 0;
      transition: opacity 0.3s;
    }

    .running {
      opacity: 1;
      animation: run 1.2s ease-in-out infinite;
    }

    @keyframes run {
      to {
        transform: translateX(100%);
      }
    }
  `,
})
export class ProgressLineComponent {
  /**
   * Not private, because the template reads isRunning from it; that signal adds and removes the
   * running class.
   */
  protected readonly progress = inject(LoadingBarService);
}
