/*
 * Draws a section's heading and its panels, and connects each panel to the grid's store. Which
 * panels are open and which differ from their defaults is read from the store's view, and clicks
 * go back as calls on the store, so panels drawn elsewhere for the same grid agree. The heading's
 * button resets the whole section, a panel's button just that panel.
 */
import { Component, computed, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { AfterPictureDirective } from '@app/ui/after-picture.directive';
import { flag } from '@app/ui/input-transforms';
import type { FilterSection } from '../../model/config';
import type { GridStore } from '../../store/grid-store';
import { GridClearButtonComponent } from './grid-clear-button.component';
import { GridFilterPanelComponent } from './grid-filter-panel.component';

/** Filter panels under a common heading. */
@Component({
  selector: 'grid-filter-section',
  imports: [
    AfterPictureDirective,
    GridClearButtonComponent,
    GridFilterPanelComponent,
    TranslationComponent,
  ],
  template: `
    @if (section(); as section) {
      @if (section.title || section.hasClearButton) {
        <div class="heading">
          <translation [t]="section.title" />
          @if (section.hasClearButton) {
            <grid-clear-button
              [disabled]="grid().isLoading"
              (onClick)="grid().resetSectionFiltersToDefaults(section.id)"
            />
          }
        </div>
      }
      @for (panel of section.panels; track panel.id) {
        <grid-filter-panel
          *afterPicture="$index / 2"
          [panel]="panel"
          [autoCloseOthersOnSelect]="closesOthers()"
          [gridLoading]="grid().isLoading"
          [isExpanded]="openPanels()[panel.id]"
          [hasChanges]="changes()?.[panel.id]?.hasChanges"
          [class.last]="$last && hasBottomBorderOnLastPanel()"
          (onClear)="clearPanel(panel.id)"
          (topRowClicked)="onTogglePanelExpansion(panel.id, closesOthers())"
          (onExpansionToggle)="onTogglePanelExpansion(panel.id, false)"
        />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .heading {
      display: flex;
      justify-content: space-between;
      padding: var(--space-2) var(--space-3);
    }

    .last {
      border-bottom: 1px solid var(--color-athens-gray);
    }
  `,
})
export class GridFilterSectionComponent {
  readonly grid = input.required<GridStore>();
  readonly section = input<FilterSection | null>();
  readonly hasBottomBorderOnLastPanel = input(false, { transform: flag });

  private readonly state = computed(() => this.grid().view());
  /**
   * Keyed by panel id. A panel without an entry is closed, and its first toggle opens it.
   */
  protected readonly openPanels = computed(() => this.state().elements.filters.panels);
  /**
   * Undefined when the tree has no entry for the section, which is why the template reads it with
   * a question mark.
   */
  protected readonly changes = computed(
    () => this.state().filterChangesTree.sections[this.section()?.id ?? '']?.panels,
  );
  /**
   * Applies to clicks on the title; the arrow passes false instead and leaves the other panels as
   * they are.
   */
  protected readonly closesOthers = computed(
    () => !!this.state().options?.controls.autoCloseOtherFilterPanelsOnSelect,
  );

  protected clearPanel(panelId: string): void {
    // Resetting while a search runs is refused here as well as by the disabled button.
    if (!this.grid().isLoading) this.grid().resetPanelFiltersToDefaults(panelId);
  }

  protected onTogglePanelExpansion(panelId: string, closeOthers: boolean): void {
    // Asks for the opposite of what the store holds now, so the view has to be current when this
    // runs.
    this.grid().expandFilterPanel(panelId, !this.openPanels()[panelId], closeOthers);
  }
}
