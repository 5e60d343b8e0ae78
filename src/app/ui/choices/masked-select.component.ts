/*
 * Lays a decorative label and arrow over a native select, so both show one choice. A change of the
 * list goes through choose, which stores the pick locally and then reports it as text. The option
 * found for the stored value feeds both the list and the label.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { flag, or } from '../input-transforms';
import type { UiText } from '../ui-text';

export interface MaskedSelectOption {
  value: string | number;
  label: string | number | null;
}

/** A choice that looks like a link. The list is the browser's own, under the label. */
@Component({
  selector: 'masked-select',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <select
      #list
      [class.disabled]="disabled()"
      [disabled]="disabled()"
      [attr.aria-label]="(ariaLabel() | translate) || null"
      (change)="choose(list.value)"
    >
      @if (!selected()) {
        <option hidden selected></option>
      }
      @for (option of options(); track option.value) {
        <option [value]="option.value" [selected]="option === selected()">
          {{ option.label }}
        </option>
      }
    </select>
    <div class="mask" aria-hidden="true" [class.disabled]="disabled()">
      <span class="label">{{ selected()?.label }}</span>
      <bront-icon name="expand_more" [fontSizePx]="12" />
    </div>
  `,
  styleUrl: './masked-select.component.scss',
  // The list inside carries it, translated.
  host: { '[attr.aria-label]': 'null' },
})
export class MaskedSelectComponent {
  readonly options = input([], { transform: or<readonly MaskedSelectOption[]>([]) });
  readonly selectedOption = input<string | number | null>(null);
  readonly disabled = input(false, { transform: flag });
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  readonly onSelect = output<string>();

  /**
   * A pick is written here at once, without waiting for the caller; a changed selectedOption
   * replaces it.
   */
  private readonly value = linkedSignal(() => this.selectedOption());
  /**
   * The DOM hands back texts, so both sides are compared as texts: after a pick of '7' the option
   * with the number 7 is found. Without a match the result is undefined, which empties the label
   * and adds the hidden blank option.
   */
  protected readonly selected = computed(() => {
    const value = this.value();
    if (!value) return undefined;
    return this.options().find((option) => String(option.value) === String(value));
  });

  protected choose(value: string): void {
    this.value.set(value);
    this.onSelect.emit(value);
  }
}
