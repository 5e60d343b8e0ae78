/*
 * Keeps the open state, the current page and the starting configuration of a dropdown for the
 * triggers that extend it. Opening and closing go through `setIsOpen`, which also reports them;
 * paging stays within what `pageCount` allows.
 */
import { Directive, input, model, output, signal } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { flagOr, or } from '../input-transforms';
import { DropdownConfig, DropdownConfigReducer, DropdownPlacement } from './dropdown-config';

/** Base of triggers that open a `dropdown` with pages of options. */
@Directive()
export abstract class PagedDropdownBase {
  readonly valuePrefix = input('Runs', { transform: or('Runs') });
  readonly showValuePrefix = input(true, { transform: flagOr(true) });
  readonly isOpen = model(false);
  readonly dropdownPlacement = input('BELOW', { transform: or<DropdownPlacement>('BELOW') });
  readonly closeOnSelection = input(true, { transform: flagOr(true) });

  readonly openStatusChanged = output<boolean>();

  dropdownConfigReducer: DropdownConfigReducer = () => ({});
  readonly initialDropdownConfig = signal<Partial<DropdownConfig> | null>(null);
  readonly currentPageIndex = signal(0);

  setDropdownConfig(id: string): void {
    const isAbove = this.dropdownPlacement() === DropdownPlacement.ABOVE;
    // A snapshot: a later change of `dropdownPlacement` shows up here only after another call.
    this.initialDropdownConfig.set({
      id,
      placement: this.dropdownPlacement(),
      positionFromTop: isAbove ? null : '50px',
      width: '300px',
      padding: '0',
      backgroundColor: BrontideColor.BlueStone,
      hasCloseButton: false,
    });
  }

  toggleIsOpen(): void {
    this.setIsOpen(!this.isOpen());
  }

  setIsOpen(isOpen: boolean): void {
    this.isOpen.set(isOpen);
    // Sent after the write, so a listener that reads `isOpen` finds the new value.
    this.openStatusChanged.emit(isOpen);
  }

  /** By 1 or -1; the first and the last page are the ends. */
  handlePageChange(step: number): void {
    // With 3 pages the last index is 2, so a step of 1 from there stays at 2. A count of 0 still
    // gives page 0.
    const lastPage = Math.max(0, this.pageCount() - 1);
    this.currentPageIndex.update((page) => Math.max(0, Math.min(page + step, lastPage)));
  }

  /**
   * Subclasses with more pages override this; a count of 1 holds the index at 0.
   */
  protected pageCount(): number {
    return 1;
  }
}
