/*
 * Turns a boolean input into starts and completions of the shared progress, which the line inside
 * then displays. Each bar holds at most one open handle.
 */
import { Component, DestroyRef, effect, inject, input } from '@angular/core';
import { Flag, flag } from '../input-transforms';
import { LoadingBarHandle, LoadingBarService } from './loading-bar.service';
import { ProgressLineComponent } from './progress-line.component';

/** A bar in the flow of the page; all of them show the one shared progress. */
@Component({
  selector: 'loading-bar',
  imports: [ProgressLineComponent],
  template: `<div class="loading-bar"><progress-line /></div>`,
  styles: `
    :host {
      display: block;
    }

    .loading-bar {
      margin-bottom: 10px;
    }
  `,
})
export class LoadingBarComponent {
  readonly isLoading = input<boolean, Flag>(false, { transform: flag });

  private readonly bar = inject(LoadingBarService);
  private started?: LoadingBarHandle;

  constructor() {
    effect(() => this.follow(this.isLoading()));
    // Without this, a bar removed while loading would leave its start open and the shared line
    // running.
    inject(DestroyRef).onDestroy(() => this.follow(false));
  }

  /**
   * Closes the earlier handle before opening another, so that starts and completions stay paired.
   */
  private follow(isLoading: boolean): void {
    this.started?.complete();
    this.started = isLoading ? this.bar.start() : undefined;
  }
}
