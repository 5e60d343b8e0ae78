/*
 * Draws the head of a BI dashboard in two steps: the title and the choice of dealership once there
 * is a record, and the actions once the widgets are there as well. Adding a widget, publishing and
 * showing the definition go to the modal service, while clearing the filters is left to the parent
 * through an output. The actions service is read only to show a spinner while something is saved.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { SidebarTogglerComponent } from '@app/shell/sidebar/sidebar-toggler.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { flag } from '@app/ui/input-transforms';
import { SisenseActionsService } from '../configurator/sisense-actions.service';
import { SisenseModalService } from '../configurator/sisense-modal.service';
import { GroupDealershipFiltersComponent } from '../dealers/group-dealership-filters.component';
import type { DashboardRecord, ShownDashboard } from './dashboard-records';

/** A BI dashboard's name, the choice of dealership and what can be done to the dashboard. */
@Component({
  selector: 'dashboard-header',
  imports: [
    GroupDealershipFiltersComponent,
    SidebarTogglerComponent,
    SimpleSpinnerComponent,
    TextButtonComponent,
  ],
  template: `
    @if (dashboard(); as named) {
      <div class="title-row">
        <sidebar-toggler />
        <h1>{{ named.title }}</h1>
        <group-dealership-filters [disabled]="isLoading()" />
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
  /**
   * Also governs the button for the definition, which stands inside the same condition.
   */
  readonly allowPublish = input(false, { transform: flag });
  /**
   * The publish button asks for the opposite of this: a published dashboard passes false to the
   * dialog and is labelled unpublish.
   */
  readonly isPublished = input(false, { transform: flag });
  /**
   * Disables only the choice of dealership; the actions depend on changeable.
   */
  readonly isLoading = input(false, { transform: flag });

  /**
   * The value is always true and carries nothing more: the event itself is the message.
   */
  readonly onClearFilters = output<true>();

  protected readonly dialogs = inject(SisenseModalService);
  protected readonly actions = inject(SisenseActionsService);
  protected readonly changeable = computed(() => {
    const dashboard = this.dashboard();
    // A record without configs has no widgets yet, and one with a falsy status gets no actions
    // either. The check for configs also narrows the type to ShownDashboard, which lets the
    // template hand it to the dialog for the definition.
    return dashboard?.status && 'configs' in dashboard ? dashboard : null;
  });
}
