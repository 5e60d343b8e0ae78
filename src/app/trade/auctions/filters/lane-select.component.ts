/*
 * Shows lanes in a paged dropdown on top of the shared paged select and its template. The value
 * input decides the selection, while a pick changes it locally first and then goes out through
 * onSelect, so the new lane is in place before the parent answers.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { DottedNavigationControlsComponent } from '@app/ui/display/dotted-navigation-controls.component';
import { DropdownComponent } from '@app/ui/dialogs/dropdown.component';
import { or } from '@app/ui/input-transforms';
import { BasePagedSelectDirective } from './base-paged-select.directive';
import { DropdownSelectTriggerComponent } from './dropdown-select-trigger.component';

type Lane = string | number;

/** The lanes of a sale. */
@Component({
  selector: 'lane-select',
  imports: [DottedNavigationControlsComponent, DropdownComponent, DropdownSelectTriggerComponent],
  templateUrl: './paged-select.component.html',
  styleUrl: './paged-select.component.scss',
  host: { style: '--columns: 3; --rows: 6' },
})
export class LaneSelectComponent extends BasePagedSelectDirective<Lane> {
  override readonly valuePrefix = input('Lane', { transform: or('Lane') });
  readonly options = input([], { transform: or<readonly Lane[]>([]) });
  readonly value = input<Lane | null>();

  readonly onSelect = output<Lane>();

  protected readonly allLabel = 'auctions.allLanes';
  protected readonly dropdownId = 'laneSelectDropdown';
  /**
   * Fills the 3 columns and 6 rows set in the host style, so the two must change together.
   */
  protected readonly pageSize = 18;
  protected readonly all = computed(() => this.options());
  /**
   * A pick overwrites this until an input it was computed from changes. Without a value the first
   * lane counts as selected.
   */
  protected readonly selected = linkedSignal(() => this.value() ?? this.options()[0] ?? null);

  setValueAndDisplay(lane: Lane | null): void {
    this.selected.set(lane);
  }

  protected labelOf(lane: Lane): string {
    return String(lane);
  }

  /**
   * Compares as text, so a lane 7 in the list matches a selected '7'.
   */
  protected isSelected(lane: Lane): boolean {
    return String(lane) === String(this.selected());
  }

  protected report(lane: Lane): void {
    this.setValueAndDisplay(lane);
    this.onSelect.emit(lane);
  }

  protected phonePosition() {
    return { positionFromLeft: '0', arrowPositionFromLeft: '24px' };
  }
}
