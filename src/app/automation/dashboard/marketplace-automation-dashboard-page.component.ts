/*
 * Wraps the dashboard body in the common page container and gives it its title and description.
 * The custom properties set on the host are inherited by the elements inside it, which is how this
 * page can restyle the header without touching the container. The host is as high as the window
 * and scrolls by itself.
 */
import { Component } from '@angular/core';
import { MarketplaceAutomationPageContainerComponent } from '@app/automation/frame/marketplace-automation-page-container.component';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { MarketplaceAutomationDashboardBodyComponent } from './marketplace-automation-dashboard.component';

@Component({
  selector: 'marketplace-automation-dashboard-page',
  imports: [
    MarketplaceAutomationDashboardBodyComponent,
    MarketplaceAutomationPageContainerComponent,
  ],
  template: `
    <marketplace-automation-page-container
      title="marketplaceAutomation.header.dashboard.title"
      description="marketplaceAutomation.header.dashboard.description"
    >
      <marketplace-automation-dashboard mainContent />
    </marketplace-automation-page-container>
  `,
  styles: `
    :host {
      --page-title: 12px / 16px var(--font-medium);
      --page-title-case: uppercase;
      --page-description: 20px / 28px var(--font-medium);
      --page-description-color: var(--color-black);

      display: block;
      overflow-y: auto;
      height: 100vh;
      min-width: 0;
    }
  `,
})
export class MarketplaceAutomationDashboardComponent extends BasePageComponent {
  constructor() {
    // Identifies the page to the base class, which requires it at construction.
    super(ComponentName.MarketplaceAutomationDashboardComponent);
  }
}
