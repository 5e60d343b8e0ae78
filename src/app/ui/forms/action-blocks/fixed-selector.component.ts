/*
 * Shows a heading and, while open, the list of options below it. A choice travels from
 * selectable-options through select to onSelection; the selector doesn't remember it. Folding is
 * the only state kept here, and it removes the list from the page instead of hiding it.
 */
import { Component, computed, input, output, signal } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, flagOr, or } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';
import { OptionStatuses, SelectableOption, SelectableOptionDisplayType } from './selectable-option';
import { SelectableOptionsComponent } from './selectable-options.component';

/** The options in their place, under a heading that can fold them away. */
@Component({
  selector: 'fixed-selector',
  imports: [BrontIconComponent, SelectableOptionsComponent, TranslationComponent],
  template: `
    @if (isCollapsible()) {
      <button
        type="button"
        class="heading"
        [attr.aria-expanded]="isOpen()"
        (click)="isFolded.set(isOpen())"
      >
        <translation [t]="label()" />
        <bront-icon
          [name]="isOpen() ? 'keyboard_arrow_up' : 'keyboard_arrow_down'"
          [fontSizePx]="20"
        />
      </button>
    } @else {
      <div class="heading"><translation [t]="label()" /></div>
    }
    @if (isOpen()) {
      <selectable-options
        [class.disabled]="disabled()"
        [inert]="disabled()"
        [style.--option-height]="optionHeight()"
        [options]="options()"
        [statuses]="statuses()"
        [displayType]="displayType()"
        (onSelect)="select($event)"
      />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .heading {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: 36px;
      padding: 0 14px;
      font-family: var(--font-medium);
    }

    button.heading {
      outline-offset: -2px;
      cursor: pointer;
    }

    .disabled {
      opacity: 0.4;
    }
  `,
})
export class FixedSelectorComponent {
  readonly label = input<UiText>();
  readonly disabled = input(false, { transform: flag });
  readonly options = input([], { transform: or<readonly SelectableOption[]>([]) });
  /**
   * Off, the heading is plain text and the list stays open.
   */
  readonly isCollapsible = input(true, { transform: flagOr(true) });
  readonly statuses = input<OptionStatuses | null>();
  /** Null for the height that goes with the display type. */
  readonly optionHeightInPixels = input<number | null>(null);
  readonly displayType = input<SelectableOptionDisplayType | null>();

  readonly onSelection = output<string>();

  /**
   * Written by the heading with the present isOpen: open gives true and folds, folded gives false
   * and unfolds.
   */
  protected readonly isFolded = signal(false);
  /**
   * A list that can't collapse is open whatever isFolded says. The fold is kept, though, and shows
   * again if isCollapsible is turned back on.
   */
  protected readonly isOpen = computed(() => !this.isCollapsible() || !this.isFolded());
  /**
   * Feeds the CSS variable --option-height: 48 becomes "48px", and 0 counts as a height too. Null
   * leaves the variable unset.
   */
  protected readonly optionHeight = computed(() => {
    const height = this.optionHeightInPixels();
    return height == null ? null : `${height}px`;
  });

  protected select(value: string): void {
    // The inert list already keeps pointer and keyboard out, but a click made by script still gets
    // here, as in the spec of these blocks.
    if (!this.disabled()) this.onSelection.emit(value);
  }
}
