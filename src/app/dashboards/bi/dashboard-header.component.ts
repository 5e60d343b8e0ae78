import { Component, computed, inject, input, output } from '@angular/core';
import { SidebarService } from '@app/shell/sidebar/sidebar.service';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { SisenseActionsService } from '../configurator/sisense-actions.service';
import { SisenseModalService } from '../configurator/sisense-modal.service';
import { GroupDealershipFiltersComponent } from '../dealers/group-dealership-filters.component';
import type { DashboardRecord, ShownDashboard } from './dashboard-records';

/** A BI dashboard's name, the choice of dealership and what can be done to the dashboard. */
@Component({
  selector: 'dashboard-header',
  imports: [
    BrontIconComponent,
    GroupDealershipFiltersComponent,
    SimpleSpinnerComponent,
    TextButtonComponent,
  ],
  template: `
    @if (dashboard(); as named) {
      <div class="title-row">
        <bront-icon
          class="menu"
          name="menu"
          label="sidebar.open"
          isClickable
          [fontSizePx]="24"
          (onClick)="sidebar.slideIn()"
        />
        <h1>{{ named.title }}</h1>
        <group-dealership-filters
          [disabled]="isLoading()"
          (onDealerSelected)="onChangeDealership.emit($event)"
        />
      </div>
    }
    @if (changeable(); as shown) {
      <div class="actions">
        <text-button label="addWidget" (onClick)="dialogs.onShowAddwidget()" />
        @if (allowPublish()) {
          <text-button
            [label]="isPublished() ? 'unpublish' : 'publish'"
            (onClick)="dialogs.onShowPublishDashboard(!isPublished())"
          />
          @if (isPublished()) {
            <text-button
              label="showDashboardDefinition"
              (onClick)="dialogs.onShowDashboardConfig(shown)"
            />
          }
        }
        <text-button label="clearFilters" (onClick)="onClearFilters.emit(true)" />
        @if (actions.isSaving()) {
          <simple-spinner />
        }
      </div>
    }
  `,
  styleUrl: './dashboard-header.component.scss',
})
export class DashboardHeaderComponent {
  /** Only its record until its widgets are there. */
  readonly dashboard = input<DashboardRecord | ShownDashboard | null>(null);
  readonly allowPublish = input(false, { transform: flag });
  readonly isPublished = input(false, { transform: flag });
  readonly isLoading = input(false, { transform: flag });

  readonly onClearFilters = output<true>();
  readonly onChangeDealership = output<string | null>();

  protected readonly sidebar = inject(SidebarService);
  protected readonly dialogs = inject(SisenseModalService);
  protected readonly actions = inject(SisenseActionsService);
  protected readonly changeable = computed(() => {
    const dashboard = this.dashboard();
    return dashboard?.status && 'configs' in dashboard ? dashboard : null;
  });
}
