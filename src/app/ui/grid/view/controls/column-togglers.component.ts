/*
 * Shows the column chooser in a dropdown and collects ticks until the user confirms them. A tick
 * goes from a section to cacheChange, which records it in changes; shownColumns lays these over
 * the grid's columns, so the checkboxes show what is pending while the grid stays as it is. Update
 * hands all changes to the store in one call. Resetting the column order doesn't wait for Update
 * but goes straight to the store.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { WindowService } from '@app/core/state/window.service';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { DropdownConfigReducer } from '@app/ui/dialogs/dropdown-config';
import { DropdownComponent } from '@app/ui/dialogs/dropdown.component';
import { ColumnChange, GridState, GridStore } from '../../store/grid-store';
import { ColumnTogglerSectionComponent } from './column-toggler-section.component';

/**
 * A height of exactly 770 still counts as low.
 */
const LOW_WINDOW = 770;

/** The column chooser. Changes reach the grid together, with Update. */
@Component({
  selector: 'column-togglers',
  imports: [ColumnTogglerSectionComponent, DropdownComponent, PillButtonComponent],
  template: `
    @let columns = selectors();
    @if (isOpen() && columns) {
      <dropdown
        [initialConfig]="{
          arrowPositionFromRight: columns.dropdownTopArrowPositionFromRight,
          width: columns.dropdownWidth,
          isFullScreenMobile: true,
          hasCloseButton: true,
        }"
        [configReducer]="fitToWindow"
        (onOutsideClick)="grid().closeColumnSelectorsDropdown()"
      >
        <div class="groups">
          @if (columns.standard.isActive) {
            <column-toggler-section
              headerButtonText="grid.controls.button.resetColumnOrder.label"
              [label]="columns.standard.label"
              [columnIdsList]="columns.standard.columns"
              [disabledSelectors]="columns.disabled"
              [allColumns]="shownColumns()"
              (onChange)="cacheChange($event)"
              (headerButtonClicked)="grid().restoreDefaultColumnOrder()"
            />
          }
          @if (columns.special.isActive) {
            <hr />
            <column-toggler-section
              [label]="columns.special.label"
              [columnIdsList]="columns.special.columns"
              [disabledSelectors]="columns.disabled"
              [allColumns]="shownColumns()"
              (onChange)="cacheChange($event)"
            />
          }
        </div>
        <pill-button
          class="update"
          label="update"
          width="120px"
          flavorKey="lightBlueBg"
          [disabled]="!hasChanges()"
          (onClick)="executeChanges()"
        />
      </dropdown>
    }
  `,
  styles: `
    hr {
      margin: var(--space-3) 0;
      border: 0;
      border-top: 1px solid var(--color-athens-gray);
    }

    .groups {
      padding-right: 28px;
    }

    .update {
      display: block;
      margin: var(--space-3) 0 0 auto;
    }
  `,
})
export class ColumnTogglersComponent {
  readonly grid = input.required<GridStore>();

  private readonly window = inject(WindowService).selectSignal(({ isMobile }) => !!isMobile);
  /**
   * On a mobile window the dropdown stays shut even while the grid's state says that the column
   * window is open.
   */
  protected readonly isOpen = computed(
    () => this.grid().view().elements.selectWindows.columns && !this.window(),
  );
  /**
   * Only where they differ from what the grid shows, in the order of the last ticks. Those that nobody
   * confirmed don't come back with the next opening.
   */
  private readonly changes = linkedSignal<boolean, ReadonlyMap<string, boolean>>({
    source: this.isOpen,
    // Runs again only when isOpen changes its value, on opening as well as on closing. Other
    // changes of the grid's view while the dropdown is open leave the pending ticks alone.
    computation: () => new Map(),
  });
  protected readonly hasChanges = computed(() => this.changes().size > 0);
  protected readonly selectors = computed(() => this.grid().gridConfig?.columnSelectors);
  /**
   * A pending false has to win over an active column, which is why ?? is used: only a column
   * without a pending change falls back to the grid's own state.
   */
  protected readonly shownColumns = computed(() => {
    const changes = this.changes();
    return this.grid()
      .view()
      .allColumns.map((column) => ({
        ...column,
        isActive: changes.get(column.id) ?? column.isActive,
      }));
  });

  /** The cross stands beside the heading; in a sheet it keeps to the padding by itself. */
  protected readonly fitToWindow: DropdownConfigReducer = ({ height, isDesktop }) => ({
    isMaxHeight: (height ?? 0) <= LOW_WINDOW,
    closeButtonPositionFromTop: isDesktop ? '10px' : '0',
    closeButtonPositionFromRight: isDesktop ? '12px' : '0',
  });

  protected cacheChange({ id, isActive }: ColumnChange): void {
    // A copy is needed because the signal compares by identity: changing the same map and setting
    // it again would notify nobody.
    const changes = new Map(this.changes());
    // A map keeps a key's first position when it is set again, so the key is removed first to move
    // it to the end. It also undoes a tick: if year is shown, unticking records false, and ticking
    // it again leaves no entry, so Update is disabled once more.
    changes.delete(id);
    if (GridState.getColumnActiveStatus(id, this.grid().view()) !== isActive) {
      changes.set(id, isActive);
    }
    this.changes.set(changes);
  }

  /**
   * The changes are passed on in the map's order, that of the last ticks. They are emptied only
   * after the store has been called, which disables Update even if the dropdown stays open.
   */
  protected executeChanges(): void {
    const changes = [...this.changes()].map(([id, isActive]) => ({ id, isActive }));
    this.grid().handleColumnChangeEvents(changes, true);
    this.changes.set(new Map());
  }
}
