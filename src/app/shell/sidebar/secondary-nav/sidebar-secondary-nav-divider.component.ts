/*
 * Draws a one-pixel line from host styles alone, and presents itself as a separator to assistive
 * technology.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'sidebar-secondary-nav-divider',
  template: '',
  styles: `
    :host {
      display: block;
      height: 1px;
      margin: 8px 0;
      background: var(--color-athens-gray);
    }
  `,
  host: { role: 'separator' },
})
export class SidebarSecondaryNavDividerComponent {}
