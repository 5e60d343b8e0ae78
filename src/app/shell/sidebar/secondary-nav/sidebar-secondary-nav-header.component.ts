/*
 * Shows a panel's title beside a back arrow that closes the panel through SidebarService. The
 * title is printed as given, without translation, so the parent must pass finished text.
 */
import { Component, inject, input } from '@angular/core';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { SidebarService } from '../sidebar.service';

/**
 * A title written as a plain attribute would also stay on the host element and show as a browser
 * tooltip; binding attr.title to null removes it.
 */
@Component({
  selector: 'sidebar-secondary-nav-header',
  imports: [BrontIconComponent],
  template: `
    <h2>{{ title() }}</h2>
    <bront-icon
      name="arrow_back"
      label="sidebar.closePanel"
      isClickable
      [fontSizePx]="16"
      (onClick)="sidebarService.closeSecondryNavByUserAction()"
    />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 8px;
      padding: 16px 12px;
    }
    h2 {
      font-size: 14px;
      line-height: 20px;
    }
    bront-icon {
      padding: 4px;
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      color: var(--color-dark-grey);
    }
  `,
  host: { '[attr.title]': 'null' },
})
export class SidebarSecondaryNavHeaderComponent {
  readonly title = input.required<string>();

  protected readonly sidebarService = inject(SidebarService);
}
