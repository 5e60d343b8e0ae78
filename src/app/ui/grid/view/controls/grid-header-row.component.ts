/*
 * Puts a grid's buttons into the right side of a list header and hands the remaining inputs on to
 * that header. Content from the parent passes through two components, so each slot is selected
 * here and carries ngProjectAs, without which the inner header couldn't match it to its own slot.
 * A child without an icon, such as the sorting menu of a list with nothing to sort by, is taken
 * out of the layout by the styles, so that it costs no gap. A click on the back button goes to the
 * store and then to the parent.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { WindowService } from '@app/core/state/window.service';
import { HeaderButtonType } from '@app/ui/display/header-button-type';
import { ListHeaderRowComponent } from '@app/ui/display/list-header-row.component';
import { Flag } from '@app/ui/input-transforms';
import type { StyleRecord, UiText } from '@app/ui/ui-text';
import type { GridStore } from '../../store/grid-store';
import { GridColumnSelectorsToggleButtonComponent } from './grid-column-selectors-toggle-button.component';
import { GridFiltersToggleButtonComponent } from './grid-filters-toggle-button.component';
import { GridHeaderActionsDropdownComponent } from './grid-header-actions-dropdown.component';
import { GridHeaderSortingDropdownComponent } from './grid-header-sorting-dropdown.component';
import { GridSelectionColumnToggleButtonComponent } from './grid-selection-column-toggle-button.component';

/** The title row of a list page; on phones it also holds the controls that have no other place. */
@Component({
  selector: 'grid-header-row',
  imports: [
    GridColumnSelectorsToggleButtonComponent,
    GridFiltersToggleButtonComponent,
    GridHeaderActionsDropdownComponent,
    GridHeaderSortingDropdownComponent,
    GridSelectionColumnToggleButtonComponent,
    ListHeaderRowComponent,
  ],
  template: `
    <list-header-row
      [title]="title()"
      [description]="description()"
      [buttonType]="buttonType()"
      [buttonColor]="buttonColor()"
      [buttonHiddenDesktop]="buttonHiddenDesktop()"
      [buttonHiddenTablet]="buttonHiddenTablet()"
      [buttonHiddenMobile]="buttonHiddenMobile()"
      [backgroundColor]="backgroundColor()"
      [mobileMiddleColumnStyle]="mobileMiddleColumnStyle()"
      (onBackClick)="goBack()"
    >
      <ng-content select="[leftMobileContent]" ngProjectAs="[leftMobileContent]" />
      <ng-content select="[quickAccessFiltersContent]" ngProjectAs="[quickAccessFiltersContent]" />
      <div mobileRightContent class="buttons">
        <grid-header-sorting-dropdown [grid]="grid()" />
        @if (hasFilterButton()) {
          <grid-filters-toggle-button noMargin [grid]="grid()" />
        }
        @if (!isMobile()) {
          <grid-column-selectors-toggle-button noMargin [grid]="grid()" />
        }
        <grid-selection-column-toggle-button noMargin [grid]="grid()" />
        <grid-header-actions-dropdown [grid]="grid()" />
      </div>
    </list-header-row>
  `,
  styles: `
    :host {
      display: block;
    }

    .buttons {
      display: flex;
      align-items: center;
      gap: var(--space-1);
    }

    /* What has nothing to offer here leaves its room to the title. */
    .buttons > :not(:has(bront-icon)) {
      display: none;
    }
  `,
  host: { '[attr.title]': 'null' },
})
export class GridHeaderRowComponent {
  readonly grid = input.required<GridStore>();
  /**
   * Written as a plain attribute, the title would also stay on the host element, where browsers
   * show it as a tooltip; the host binding to null removes it.
   */
  readonly title = input<UiText>();
  readonly description = input<UiText>();
  readonly buttonType = input<HeaderButtonType | null>();
  readonly buttonColor = input<string | null>();
  /**
   * The three flags have no transform here and go on to the inner header just as they were given.
   */
  readonly buttonHiddenDesktop = input<Flag>();
  readonly buttonHiddenTablet = input<Flag>();
  readonly buttonHiddenMobile = input<Flag>();
  readonly backgroundColor = input<string | null>();
  readonly mobileMiddleColumnStyle = input<StyleRecord | null>();

  readonly onBackClick = output();

  /**
   * A signal, so the column button comes and goes when the window changes between mobile and
   * wider.
   */
  protected readonly isMobile = inject(WindowService).selectSignal(({ isMobile }) => isMobile);
  /**
   * Decides whether the filter button is created at all; the button has a visibility test of its
   * own, which looks at allHidden instead.
   */
  protected readonly hasFilterButton = computed(
    () => this.grid().view().elements.buttons.filter.mobile,
  );

  protected goBack(): void {
    // The store is told first, so listeners of the output run after its handler has returned.
    this.grid().onHeaderBackButtonClick();
    this.onBackClick.emit();
  }
}
