import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';

/** The frame of the local market's pages, whose height the list shares out. */
@Component({
  selector: 'market-data',
  imports: [RouterOutlet],
  template: `<router-outlet />`,
  styles: `
    :host {
      display: block;
      padding: var(--space-2) var(--space-4) 0;
      font-size: var(--text-normal);
    }
  `,
})
export class MarketDataComponent {}
