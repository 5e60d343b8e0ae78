/*
 * Brings together the controls for filters, search, columns, display, export and refresh, and
 * derives from the store what its template has to know. It keeps no state of its own: the derived
 * signals follow the grid's view and the inputs. Filter tags need three things at once: no small
 * landscape screen, a filter button that isn't hidden everywhere, and no open filter window.
 * Opening the filters, for instance, sets the last of these to true and takes the tags away until
 * they are closed again.
 */
import { Component, computed, input } from '@angular/core';
import { FlexJustification } from '@app/core/common/constants';
import { flag } from '@app/ui/input-transforms';
import type { GridControlsOptions } from '../../model/config';
import type { GridStore } from '../../store/grid-store';
import { GridFilterStripComponent } from '../filters/grid-filter-strip.component';
import { GridFiltersDropdownComponent } from '../filters/grid-filters-dropdown.component';
import { QuickAccessFiltersComponent } from '../filters/quick-access-filters.component';
import { SelectAllRecordsCheckboxComponent } from '../table/select-all-records-checkbox.component';
import { ColumnTogglersComponent } from './column-togglers.component';
import { GridColumnSelectorsToggleButtonComponent } from './grid-column-selectors-toggle-button.component';
import { GridExportButtonComponent } from './grid-export-button.component';
import { GridFiltersToggleButtonComponent } from './grid-filters-toggle-button.component';
import { GridRefreshButtonComponent } from './grid-refresh-button.component';
import { GridSearchBoxComponent } from './grid-search-box.component';
import { GridTableViewButtonComponent } from './grid-table-view-button.component';
import { GridTileViewButtonComponent } from './grid-tile-view-button.component';

/** The strip over a grid's records. The store says which controls it holds. */
@Component({
  selector: 'grid-controls',
  imports: [
    ColumnTogglersComponent,
    GridColumnSelectorsToggleButtonComponent,
    GridExportButtonComponent,
    GridFilterStripComponent,
    GridFiltersDropdownComponent,
    GridFiltersToggleButtonComponent,
    GridRefreshButtonComponent,
    GridSearchBoxComponent,
    GridTableViewButtonComponent,
    GridTileViewButtonComponent,
    QuickAccessFiltersComponent,
    SelectAllRecordsCheckboxComponent,
  ],
  templateUrl: './grid-controls.component.html',
  styleUrl: './grid-controls.component.scss',
})
export class GridControlsComponent {
  readonly grid = input.required<GridStore>();
  readonly options = input.required<GridControlsOptions>();
  readonly isLoading = input(false, { transform: flag });
  readonly isMobile = input(false, { transform: flag });
  /**
   * Being true is enough to hide the filter tags, whatever the store says.
   */
  readonly isMobileLandscapeDown = input(false, { transform: flag });

  /**
   * A template reaches only members of its class, so the imported constant is repeated as a field.
   */
  protected readonly FlexJustification = FlexJustification;
  protected readonly elements = computed(() => this.grid().view().elements);
  /** Opened filters show them themselves. */
  protected readonly showsTags = computed(
    () =>
      !this.isMobileLandscapeDown() &&
      !this.elements().buttons.filter.allHidden &&
      !this.elements().selectWindows.filters.any,
  );
  /**
   * Undefined while the store has no config or the config names no such filters, so whoever reads
   * it has to allow for that.
   */
  protected readonly quickAccess = computed(() => this.grid().gridConfig?.quickAccessFilters);
}
