/*
 * Renders the widgets of the first dashboard with `is_template` in a host element without size. It
 * follows the list of dashboards, so a different first template swaps the widgets. The first
 * widget that reports back starts a timer, and when that ends the service's `preloaded` flag is
 * set. The flag is shared with the dashboard component: whichever sets it first, later preloaders
 * stay idle.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, map, switchMap } from 'rxjs';
import type { WidgetConfig } from './dashboard-records';
import { SisenseWidgetComponent } from './sisense-widget.component';
import { SisenseService } from './sisense.service';

const SETTLING_TIME = 2000;

/** Draws the first published dashboard out of sight, so that opening it needs no load. */
@Component({
  selector: 'sisense-preloader',
  imports: [SisenseWidgetComponent],
  template: `
    @for (config of configs(); track config.id) {
      <sisense-widget [id]="config.widget" (widgetLoaded)="finishSoon()" />
    }
  `,
  styles: `
    :host {
      position: absolute;
      overflow: hidden;
      width: 0;
      height: 0;
      visibility: hidden;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class SisensePreloaderComponent {
  private readonly sisense = inject(SisenseService);
  protected readonly configs = signal<readonly WidgetConfig[]>([]);
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
    if (this.sisense.preloaded) return;
    console.debug('SISENSE: Preloading');
    // The list may change without changing the first template; comparing ids avoids a second load
    // then. When the id does change, `switchMap` drops a pending answer for the former one.
    this.sisense.dashboards$
      .pipe(
        map((dashboards) => dashboards.find((dashboard) => dashboard.is_template)?.id),
        distinctUntilChanged(),
        switchMap((id) => this.readConfigs(id)),
        takeUntilDestroyed(),
      )
      .subscribe((configs) => this.configs.set(configs));
  }

  protected finishSoon(): void {
    // Only the first call starts the timer, later ones neither restart nor extend it. With widgets
    // loaded after 500 and 1500 ms, the flag is set at 2500 ms.
    this.timer ??= setTimeout(() => {
      if (this.sisense.preloaded) return;
      this.sisense.preloaded = true;
      console.debug('SISENSE: Preloaded');
    }, SETTLING_TIME);
  }

  private async readConfigs(id: number | undefined): Promise<WidgetConfig[]> {
    // No template in the list: the empty result also removes widgets drawn for an earlier one.
    if (!id) return [];
    console.debug(`SISENSE: Preloading ${id}`);
    return this.sisense.getDashboardWidgetConfig(id);
  }
}
