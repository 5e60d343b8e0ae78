/*
 * Draws one button of a group and tells the group when it is clicked. The click travels through
 * the EmitterService that the group provides, with the item itself as the message; the group then
 * decides and writes isSelected back. An item therefore never marks itself, and it can't be
 * created without a provider of that service above it.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { flag } from '../input-transforms';
import { EmitterService } from './emitter.service';

export type ItemValue = string | number | null;

@Component({
  selector: 'button-group-item',
  template: `
    <button
      type="button"
      [attr.aria-pressed]="isSelected()"
      [attr.aria-disabled]="disabled() || null"
    >
      {{ text() }}
    </button>
  `,
  styleUrl: './button-group-item.component.scss',
  host: {
    '[class.disabled]': 'disabled()',
    '[class.selected]': 'isSelected()',
    '(click)': 'handleClick()',
  },
})
export class ButtonGroupItemComponent {
  readonly text = input<string | null>();
  readonly givenValue = input<ItemValue>(null, { alias: 'value' });
  readonly disabled = input(false, { transform: flag });

  /** Written by the group. */
  readonly isSelected = signal(false);

  /** The text unless a value is given; what reads as a number is one. */
  readonly value = computed<ItemValue>(() => {
    // Only null and undefined fall through to the text, so a given 0 stays 0.
    const value = this.givenValue() ?? this.text() ?? null;
    return toNumberOrNull(value) ?? value;
  });

  private readonly emitter = inject<EmitterService<ButtonGroupItemComponent>>(EmitterService);

  protected handleClick(): void {
    // The inner button carries aria-disabled, not the native attribute, so it still sends clicks;
    // this check is what stops them.
    if (!this.disabled()) this.emitter.next(this);
  }
}
