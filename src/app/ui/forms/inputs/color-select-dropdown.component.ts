/*
 * Joins two colour grids over one selection: the picked colours in the page, ending with a toggle,
 * and the full list in a dropdown panel. Both get `selectedColors` and report through
 * `onSelectedValuesChanged`, so a change in one reaches the other by way of the parent. Opening
 * works the same way: `setOpen` only emits, and the panel appears when `isOpen` comes back true
 * and a config has been stored.
 */
import { Component, OnInit, computed, input, output } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { compact } from '@app/core/utils/lists';
import { DropdownConfigReducer, DropdownPlacement } from '@app/ui/dialogs/dropdown-config';
import { DropdownComponent } from '@app/ui/dialogs/dropdown.component';
import { PagedDropdownBase } from '@app/ui/dialogs/paged-dropdown.base';
import { flag, or } from '@app/ui/input-transforms';
import { CircleAddRemoveButtonComponent } from './circle-add-remove-button.component';
import {
  COLOR_SELECT_SELECTED_ICON,
  ColorSelectChoice,
  ColorSelectComponent,
} from './color-select.component';

/** The picked colours, and a panel with all of them. The parent keeps the colours and `isOpen`. */
@Component({
  selector: 'color-select-dropdown',
  imports: [
    CircleAddRemoveButtonComponent,
    ColorSelectComponent,
    DropdownComponent,
    TranslationComponent,
  ],
  template: `
    <color-select
      showInsertedChoice
      [choices]="selectedChoices()"
      [value]="selectedColors()"
      [disabled]="disabled()"
      [choiceStyle]="outsideModalChoiceStyle"
      (onChange)="onSelectedValuesChanged.emit($event)"
    >
      <circle-add-remove-button
        insertedChoice
        [isExpanded]="isOpen()"
        (onExpandToggle)="setOpen($event)"
      />
    </color-select>
    @if (isOpen() && initialDropdownConfig(); as config) {
      <div [class.below]="dropdownPlacement() === DropdownPlacement.BELOW">
        <dropdown
          [initialConfig]="config"
          [configReducer]="dropdownConfigReducer"
          [ignoreableCloseClickClasses]="ignoreableCloseClickClasses"
          (onOutsideClick)="setOpen(false)"
        >
          <translation
            class="heading"
            t="rulesEngine.configurationForm.vehicleDetails.excludedColors.dropdownLabel"
          />
          <color-select
            [choices]="choices()"
            [value]="selectedColors()"
            [disabled]="disabled()"
            (onChange)="onSelectedValuesChanged.emit($event)"
          />
        </dropdown>
      </div>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }

    /* Below the picked colours; a panel above is placed from the control's top. */
    .below {
      position: relative;
      margin-top: 8px;
    }

    .heading {
      display: block;
      margin-bottom: 12px;
      font-family: var(--font-medium);
    }
  `,
})
export class ColorSelectDropdownComponent extends PagedDropdownBase implements OnInit {
  readonly selectedColors = input([], { transform: or<readonly string[]>([]) });
  readonly choices = input([], { transform: or<readonly ColorSelectChoice[]>([]) });
  readonly disabled = input(false, { transform: flag });

  readonly onSelectedValuesChanged = output<string[]>();
  readonly onOpenStatusChanged = output<boolean>();

  protected readonly DropdownPlacement = DropdownPlacement;
  /**
   * Follows the order of `selectedColors`, not that of `choices`: ['red', 'blue'] out of blue,
   * green, red gives red, blue. An id without a choice finds nothing and is dropped by `compact`,
   * though it stays in the `value` given to the grid and so in what that grid reports.
   */
  protected readonly selectedChoices = computed(() =>
    compact(this.selectedColors().map((id) => this.choices().find((choice) => choice.id === id))),
  );
  /**
   * Three to a row, 3 × 33% = 99%, in place of the grid's own 25%; the toggle's cell gets it too.
   */
  protected readonly outsideModalChoiceStyle = { flex: '0 0 33%' };
  /**
   * The picked colours lie outside the panel, so taking one away there would otherwise count as a
   * click that closes it.
   */
  protected readonly ignoreableCloseClickClasses = [COLOR_SELECT_SELECTED_ICON];

  /**
   * Returns just the fields that differ on a small screen. Of 200px, 150% is 300px, while the 200%
   * of the first config would stop at the 326px cap.
   */
  override dropdownConfigReducer: DropdownConfigReducer = ({ isMobileLandscapeDown }) =>
    isMobileLandscapeDown ? { width: 'min(150%, 326px)', positionFromTop: '0px' } : {};

  ngOnInit(): void {
    this.setDropdownConfig('colorSelectDropdown');
  }

  /**
   * Reads `dropdownPlacement` at the moment of the call, so a later change isn't in the stored
   * config until this runs again.
   */
  override setDropdownConfig(id: string): void {
    this.initialDropdownConfig.set({
      id,
      placement: this.dropdownPlacement(),
      abovePlacementVerticalMargin: 40,
      positionFromRight: '0px',
      hasArrow: false,
      // No wider than the column around it.
      width: 'min(200%, 326px)',
      padding: '15px',
      backgroundColor: BrontideColor.White,
      hasCloseButton: true,
      isFullScreenMobile: false,
    });
  }

  protected setOpen(isOpen: boolean): void {
    this.onOpenStatusChanged.emit(isOpen);
  }
}
