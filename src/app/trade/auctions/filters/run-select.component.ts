/*
 * Shows the run groups of a lane in a paged dropdown on top of the shared paged select. The parent
 * passes the selected range as two values, and the group with those ends is looked up in the list.
 * A pick replaces that result locally, then goes out through onGroupSelected.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { DottedNavigationControlsComponent } from '@app/ui/display/dotted-navigation-controls.component';
import { DropdownComponent } from '@app/ui/dialogs/dropdown.component';
import { or } from '@app/ui/input-transforms';
import type { AuctionRunGroup } from '../model/run-group';
import { BasePagedSelectDirective } from './base-paged-select.directive';
import { DropdownSelectTriggerComponent } from './dropdown-select-trigger.component';

type Run = string | number | null;

/** The runs of a lane, in groups. */
@Component({
  selector: 'run-select',
  imports: [DottedNavigationControlsComponent, DropdownComponent, DropdownSelectTriggerComponent],
  templateUrl: './paged-select.component.html',
  styleUrl: './paged-select.component.scss',
  host: { style: '--columns: 1; --rows: 5' },
})
export class RunSelectComponent extends BasePagedSelectDirective<AuctionRunGroup> {
  readonly runGroups = input([], { transform: or<readonly AuctionRunGroup[]>([]) });
  readonly selectedRangeMinMax = input([], { transform: or<readonly Run[]>([]) });

  readonly onGroupSelected = output<AuctionRunGroup>();

  protected readonly allLabel = 'auctions.allRuns';
  protected readonly dropdownId = 'runSelectDropdown';
  /**
   * Matches the single column of 5 rows in the host style.
   */
  protected readonly pageSize = 5;
  protected readonly all = computed(() => this.runGroups());
  protected readonly selected = linkedSignal(() => this.groupInGrid());

  /**
   * Both ends must match as text: with groups 1 to 50 and 51 to 100, the range [51, 100] or ['51',
   * '100'] finds the second. A range without exactly two values is not looked up.
   */
  private groupInGrid(): AuctionRunGroup | null {
    const range = this.selectedRangeMinMax();
    const [first, last] = range.map(String);
    const group =
      range.length === 2 &&
      this.runGroups().find(
        ({ firstValue, lastValue }) => String(firstValue) === first && String(lastValue) === last,
      );
    // Covers a skipped lookup and one without a match: both fall back to the first group, or to
    // null when there are no groups.
    return group || this.runGroups()[0] || null;
  }

  setValueAndDisplay(group: AuctionRunGroup | null): void {
    this.selected.set(group);
  }

  protected labelOf({ label }: AuctionRunGroup): string {
    return label;
  }

  /**
   * Goes by firstIndex, so a newly built object for the same group still counts as selected.
   */
  protected isSelected({ firstIndex }: AuctionRunGroup): boolean {
    return firstIndex === this.selected()?.firstIndex;
  }

  protected report(group: AuctionRunGroup): void {
    this.setValueAndDisplay(group);
    this.onGroupSelected.emit(group);
  }

  protected phonePosition() {
    return { positionFromRight: '0', arrowPositionFromRight: '24px' };
  }
}
