/*
 * Lays out one cell per colour, each with a circle button and a text, and toggles a colour when
 * either is clicked. The parent's `value` seeds the private `colors`; `selectColor` replaces that
 * list and emits the whole new one, and `selectedColors` turns it into a lookup for the cells.
 * Content marked `insertedChoice` can follow as one more cell.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag, or } from '@app/ui/input-transforms';
import type { StyleRecord } from '@app/ui/ui-text';
import { CircleButtonComponent } from './circle-button.component';

/** The id is the colour itself, as CSS writes it. */
export interface ColorSelectChoice {
  id: string;
  /**
   * Goes through the translate pipe; null, undefined or an empty text falls back to the id.
   */
  label?: string | null;
}

/** The class of the icon that takes a colour away: a click on it must not count as one outside. */
export const COLOR_SELECT_SELECTED_ICON = 'color-select-selected-icon';

/** A grid of colours, any number of which can be picked. */
@Component({
  selector: 'color-select',
  imports: [CircleButtonComponent, TranslatePipe],
  template: `
    @for (choice of choices(); track choice.id) {
      @let isSelected = selectedColors()[choice.id];
      <div
        class="choice"
        [class.selected]="isSelected"
        [class.disabled]="disabled()"
        [style]="choiceStyle()"
      >
        <circle-button
          [label]="choice.label || choice.id"
          [backgroundColor]="choice.id"
          [isSelected]="isSelected"
          [disabled]="disabled()"
          [iconClassName]="iconClass"
          (onClick)="selectColor(choice.id)"
        />
        <span class="label" aria-hidden="true" (click)="selectColor(choice.id)">
          {{ choice.label || choice.id | translate }}
        </span>
      </div>
    }
    @if (showInsertedChoice()) {
      <div class="choice" [style]="choiceStyle()"><ng-content select="[insertedChoice]" /></div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      row-gap: 12px;
    }

    .choice {
      display: flex;
      flex: 0 0 25%;
      flex-direction: column;
      align-items: center;
      min-width: 0;
      padding: 0 2px;
      text-align: center;
      cursor: pointer;
    }

    .label {
      max-width: 100%;
      overflow-wrap: anywhere;
      font-size: var(--text-small);
      line-height: 14px;
    }

    .selected .label {
      font-family: var(--font-medium);
    }

    .disabled {
      color: var(--color-gray-chateau);
      cursor: not-allowed;
    }
  `,
})
export class ColorSelectComponent {
  readonly value = input([], { transform: or<readonly string[]>([]) });
  readonly disabled = input(false, { transform: flag });
  readonly choices = input([], { transform: or<readonly ColorSelectChoice[]>([]) });
  readonly choiceStyle = input<StyleRecord | null>();
  readonly showInsertedChoice = input(false, { transform: flag });

  readonly onChange = output<string[]>();

  protected readonly iconClass = COLOR_SELECT_SELECTED_ICON;

  /** What was picked counts at once, until the parent gives another value. */
  private readonly colors = linkedSignal(() => this.value());
  /**
   * Spares each cell a search of the list. An id that isn't picked reads as undefined, whatever
   * the type says.
   */
  protected readonly selectedColors = computed<Record<string, true>>(() =>
    Object.fromEntries(this.colors().map((id) => [id, true])),
  );

  /**
   * Checks `disabled` itself, as the text below the button is a plain span that nothing else holds
   * back.
   */
  selectColor(id: string): void {
    if (this.disabled()) return;
    // Removal is found by length. With ['red', 'blue'], 'red' leaves ['blue'], which is shorter
    // and is kept; 'green' leaves both, so it is appended. Duplicates of an id go together.
    const others = this.colors().filter((color) => color !== id);
    const colors = others.length < this.colors().length ? others : [...others, id];
    // Set before the emit, so a second click that comes ahead of the parent's answer builds on
    // this one.
    this.colors.set(colors);
    this.onChange.emit(colors);
  }
}
