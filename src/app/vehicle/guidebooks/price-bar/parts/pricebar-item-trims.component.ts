/*
 * Offers a select when there is more than one trim and the item may be changed, and otherwise
 * draws `text`, if there is any. The component keeps no choice of its own: it emits `trimChange`,
 * and the parent has to hand back the new `selectedTrim`.
 */
import { Component, computed, input, output } from '@angular/core';
import {
  MaskedSelectComponent,
  type MaskedSelectOption,
} from '@app/ui/choices/masked-select.component';
import { flag, or } from '@app/ui/input-transforms';

/** The trim that a guidebook values: a choice where there are several, else its name. */
@Component({
  selector: 'pricebar-item-trims',
  imports: [MaskedSelectComponent],
  template: `
    @if (trims().length > 1 && !readOnly()) {
      <masked-select
        aria-label="trim"
        [options]="trims()"
        [selectedOption]="selectedTrim() ?? null"
        (click)="$event.stopPropagation()"
        (onSelect)="trimChange.emit($event)"
      />
    } @else if (text(); as text) {
      <span class="text" [title]="text">{{ text }}</span>
    }
  `,
  styles: `
    :host {
      display: flex;
      justify-content: flex-end;
      min-width: 0;
      height: 16px;
      font-size: var(--text-small);
    }

    masked-select {
      position: relative;
      z-index: 1;
    }

    .text {
      display: block;
      overflow: hidden;
      color: var(--color-dark-grey);
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
  host: {
    '[class.read-only]': 'readOnly()',
    '[class.single-trim]': 'trims().length === 1 || !!readOnlyTrim()',
  },
})
export class PricebarItemTrimsComponent {
  /**
   * Must be a list, as its length is read without a check in the template, the host classes and
   * `text`.
   */
  readonly trims = input([], { transform: or<readonly MaskedSelectOption[]>([]) });
  readonly selectedTrim = input<string | number | null>();
  readonly readOnly = input(false, { transform: flag });
  readonly readOnlyTrim = input<string | null>();

  readonly trimChange = output<string>();

  /**
   * A `readOnlyTrim` wins. Else the selected trim is shown as it is, 12 as "12", but only while
   * there are trims; an empty text draws nothing.
   */
  protected readonly text = computed(
    () => this.readOnlyTrim() || (this.trims().length ? String(this.selectedTrim() ?? '') : ''),
  );
}
