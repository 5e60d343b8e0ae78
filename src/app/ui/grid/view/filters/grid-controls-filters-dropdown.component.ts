/*
 * Puts the filter content into a drop-down whose shape follows the window: an arrowed box on a
 * desktop, a full-width sheet on small screens. It draws nothing without filter sections or while
 * filtersVisible is off. Closing goes through the grid's store and not through local state, so
 * whoever binds filtersVisible has to take it from there.
 */
import { Component, input } from '@angular/core';
import { WindowState } from '@app/core/state/window-state';
import { DropdownConfig, OVERLAY_CLICK_CLASSES } from '@app/ui/dialogs/dropdown-config';
import { DropdownComponent } from '@app/ui/dialogs/dropdown.component';
import { flag } from '@app/ui/input-transforms';
import type { FilterSection } from '../../model/config';
import type { GridStore } from '../../store/grid-store';
import { GridControlsFiltersContentComponent } from './grid-controls-filters-content.component';

/**
 * The highest window, in pixels, that still counts as low: 586 does, 587 does not.
 */
const LOW_WINDOW = 586;

/** The filters in a drop-down, or over the whole screen of a phone. */
@Component({
  selector: 'grid-controls-filters-dropdown',
  imports: [DropdownComponent, GridControlsFiltersContentComponent],
  template: `
    @if (filterSections()?.length && filtersVisible()) {
      <dropdown
        staysOpen
        [initialConfig]="{
          arrowPositionFromRight: getArrowStartPosition(),
          isFullScreenMobile: true,
          padding: '10px 10px',
        }"
        [configReducer]="dropdownConfigReducer"
        [ignoreableCloseClickClasses]="dropdownIgnoreableClasses"
        (onCloseButtonClick)="closeFilters()"
      >
        <grid-controls-filters-content
          filtersVisible
          [grid]="grid()"
          [filterSections]="filterSections()"
        />
      </dropdown>
    }
  `,
  styles: `
    /* As high as the screen from the start: the sheet doesn't grow with each filter. */
    grid-controls-filters-content {
      min-height: calc(100dvh - 20px);
    }

    /* Up to there the drop-down is a sheet that scrolls by itself. */
    @media (min-width: 1024px) {
      grid-controls-filters-content {
        overflow-y: auto;
        height: auto;
        min-height: 0;
        max-height: calc(100dvh - 280px);
      }
    }
  `,
})
export class GridControlsFiltersDropdownComponent {
  readonly grid = input.required<GridStore>();
  readonly filterSections = input<readonly FilterSection[] | null>();
  readonly filtersVisible = input(false, { transform: flag });

  /**
   * The last entry must match the class on the box of the sidebar component, which is a plain
   * string there too.
   */
  protected readonly dropdownIgnoreableClasses = [
    ...OVERLAY_CLICK_CLASSES,
    'grid-controls-filters-sidebar',
  ];

  /** Points at the bar's filter button, which other buttons may follow. */
  protected getArrowStartPosition(): string {
    // A grid without a config counts as one without either button.
    const { hasRefresh, hasColumnSelectors } = this.grid().gridConfig?.options.controls ?? {};
    if (hasRefresh && hasColumnSelectors) return '91px';
    // The distance from the right grows with the buttons after the filter button: 15px with none,
    // 54px with one, 91px with both.
    return hasRefresh || hasColumnSelectors ? '54px' : '15px';
  }

  /**
   * Handed to the drop-down as a bare function, so it must not use this; all it needs comes in
   * with the screen.
   */
  protected dropdownConfigReducer(screen: WindowState): Partial<DropdownConfig> {
    // An unknown height is taken as 0 below and so counts as a low window. The width depends on
    // isMobileLandscapeDown alone, whereas a tablet shares just the distance from the top with the
    // small screens.
    const { isDesktop, isTablet, isMobileLandscapeDown, height } = screen;
    return {
      width: isMobileLandscapeDown ? '100%' : '300px',
      hasArrow: !!isDesktop,
      positionFromTop: isTablet || isMobileLandscapeDown ? '42px' : null,
      isMaxHeight: (height ?? 0) <= LOW_WINDOW,
      hasCloseButton: true,
    };
  }

  protected closeFilters(): void {
    this.grid().closeFiltersDropdown();
  }
}
