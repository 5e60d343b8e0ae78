/*
 * Draws the column heads of the vehicle table and sorts the set when one is pressed. The order
 * lives in the rules store as a list of instructions, the first being the strongest, and the heads
 * read their arrows from it. A press computes a new list and sorts the store's vehicles by it in
 * the same update. The select-all checkbox leads the row, and the options head can't be sorted.
 */
import { Component, inject } from '@angular/core';
import { SortInstructionUtils } from '@app/ui/grid/model/sorting';
import { GenericHeaderCellComponent } from '@app/ui/grid/view/table/generic-header-cell.component';
import { RuleVehiclesSortKey } from '../model/codes';
import { RuleVehicleSetUtils } from '../model/vehicle-set-utils';
import type { VehicleSorting } from '../store/rules-state';
import { RulesStore } from '../store/rules.store';
import { RuleVehiclesSelectAllCheckboxComponent } from './rule-vehicles-select-all-checkbox.component';

@Component({
  selector: 'rule-vehicle-set-table-header-row',
  imports: [GenericHeaderCellComponent, RuleVehiclesSelectAllCheckboxComponent],
  template: `
    <div class="columns head">
      <rule-vehicles-select-all-checkbox />
      @for (column of columns; track column.key) {
        @let instruction = sortedBy(column.key);
        <generic-header-cell
          isSortable
          [label]="column.label"
          [isSorted]="!!instruction"
          [sortingDirection]="instruction?.direction"
          (onSortChange)="sort(column.key)"
        />
      }
      <generic-header-cell class="wide-only" label="options" />
    </div>
  `,
  styleUrl: './rule-vehicle-columns.scss',
  styles: `
    .head {
      align-items: center;
      min-height: 32px;
      border-bottom: 1px solid var(--color-iron);
      color: var(--color-dark-grey);
      font: var(--text-normal) / 16px var(--font-medium);
    }

    @media (pointer: coarse) {
      .head {
        min-height: 40px;
      }
    }

    /* Rows of narrow screens have no columns: the keys stand side by side. */
    @media (max-width: 1023px) {
      .head {
        grid-template-columns: 32px repeat(4, minmax(0, 1fr));
      }

      .wide-only {
        display: none;
      }
    }
  `,
})
export class RuleVehicleSetTableHeaderRowComponent {
  private readonly rulesStore = inject(RulesStore);

  /**
   * The four keys match the four columns that the narrow layout repeats in its grid, so a fifth
   * would need a change there as well.
   */
  protected readonly columns = [
    { key: RuleVehiclesSortKey.YEAR, label: 'year' },
    { key: RuleVehiclesSortKey.MAKE, label: 'make' },
    { key: RuleVehiclesSortKey.MODEL, label: 'model' },
    { key: RuleVehiclesSortKey.STYLE, label: 'trim' },
  ];
  private readonly sorting = this.rulesStore.selectSignal((state) => state.vehiclesSorting);

  /**
   * Looks through the whole list and not just its first entry, so several heads can be marked as
   * sorted at once. A key without an instruction leaves its head unmarked.
   */
  protected sortedBy(key: RuleVehiclesSortKey) {
    return SortInstructionUtils.findByProperty(key, this.sorting());
  }

  /** The key goes first and turns round when it was first already; the others decide among equals. */
  protected sort(key: RuleVehiclesSortKey): void {
    const { vehiclesSorting, vehicles, initialVehicles } = this.rulesStore.getState();
    // The pressed key is taken out so that it appears only once in the new list. With make before
    // year, pressing year gives year before make.
    const others = vehiclesSorting.filter(({ property }) => property !== key);
    // Works from the strongest instruction, since only a key that was already first changes its
    // direction. With an empty list there is none, and undefined is passed.
    const next = SortInstructionUtils.getNextInstruction(vehiclesSorting[0], key);
    const sorting = [next as VehicleSorting, ...others];
    // The current and the initial vehicles are sorted alike and set together with the
    // instructions. Otherwise the two lists would differ in order, or the heads would show an
    // order that the rows don't have yet.
    this.rulesStore.setState({
      vehiclesSorting: sorting,
      vehicles: RuleVehicleSetUtils.sortVehicles(vehicles, sorting),
      initialVehicles: RuleVehicleSetUtils.sortVehicles(initialVehicles, sorting),
    });
  }
}
