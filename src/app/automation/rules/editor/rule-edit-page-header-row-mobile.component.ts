/*
 * Lays out the narrow header of the rule's page: a menu icon that slides in the sidebar, and the
 * button back to the list of rules. That button gets hiddenMobile as false, so that it isn't
 * hidden in this row.
 */
import { Component, inject } from '@angular/core';
import { SidebarService } from '@app/shell/sidebar/sidebar.service';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { BackToRulesListButtonComponent } from './back-to-rules-list-button.component';

@Component({
  selector: 'rule-edit-page-header-row-mobile',
  imports: [BackToRulesListButtonComponent, BrontIconComponent],
  template: `
    <bront-icon
      name="menu"
      label="sidebar.open"
      isClickable
      [fontSizePx]="24"
      (onClick)="sidebarService.slideIn()"
    />
    <span class="separator">|</span>
    <back-to-rules-list-button [hiddenMobile]="false" />
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-height: 48px;
    }

    .separator {
      color: var(--color-iron);
    }
  `,
})
export class RuleEditPageHeaderRowMobileComponent {
  /**
   * Protected rather than private, because the template calls slideIn on it directly.
   */
  protected readonly sidebarService = inject(SidebarService);
}
