import { Component, inject } from '@angular/core';
import { SidebarService } from '@app/shell/sidebar/sidebar.service';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

/** Brings the sidebar in where a page has no header that does. */
@Component({
  selector: 'mobile-menu-toggle',
  imports: [BrontIconComponent],
  template: `
    <bront-icon
      name="menu"
      label="sidebar.open"
      isClickable
      [fontSizePx]="24"
      (onClick)="sidebar.slideIn()"
    />
  `,
  styles: `
    :host {
      position: absolute;
      top: var(--space-3);
      left: var(--space-3);
    }

    @media (min-width: 1024px) {
      :host {
        display: none;
      }
    }
  `,
})
export class MobileMenuToggleComponent {
  protected readonly sidebar = inject(SidebarService);
}
