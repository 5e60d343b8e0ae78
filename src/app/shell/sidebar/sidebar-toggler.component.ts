import { Component, inject } from '@angular/core';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { SidebarService } from './sidebar.service';

/** Page headers place it, so that the sidebar can be slid in on small screens. */
@Component({
  selector: 'sidebar-toggler',
  imports: [BrontIconComponent],
  template: `
    <bront-icon
      name="menu"
      label="sidebar.open"
      isClickable
      [fontSizePx]="24"
      (onClick)="sidebarService.slideIn()"
    />
  `,
  styles: `
    :host {
      display: inline-flex;
    }
    @media (min-width: 1024px) {
      :host {
        display: none;
      }
    }
  `,
})
export class SidebarTogglerComponent {
  protected readonly sidebarService = inject(SidebarService);
}
