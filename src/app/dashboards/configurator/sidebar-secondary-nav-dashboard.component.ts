import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SidebarSecondaryNavHeaderComponent } from '@app/shell/sidebar/secondary-nav/sidebar-secondary-nav-header.component';
import { DashboardConfiguratorComponent } from './dashboard-configurator.component';

/** The sidebar's panel beside the dashboard page. */
@Component({
  selector: 'sidebar-secondary-nav-dashboard',
  imports: [DashboardConfiguratorComponent, SidebarSecondaryNavHeaderComponent, TranslatePipe],
  template: `
    <sidebar-secondary-nav-header [title]="'dashboard' | translate" />
    <dashboard-configurator />
  `,
})
export class SidebarSecondaryNavDashboardComponent {}
