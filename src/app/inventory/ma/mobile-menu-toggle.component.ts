import { Component } from '@angular/core';
import { SidebarTogglerComponent } from '@app/shell/sidebar/sidebar-toggler.component';

/** Brings the sidebar in where a page has no header that does. */
@Component({
  selector: 'mobile-menu-toggle',
  imports: [SidebarTogglerComponent],
  template: `<sidebar-toggler />`,
  styles: `
    :host {
      position: absolute;
      top: var(--space-3);
      left: var(--space-3);
    }
  `,
})
export class MobileMenuToggleComponent {}
