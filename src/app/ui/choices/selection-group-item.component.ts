/*
 * Draws one chip and hands its clicks, as the whole item, to the emitter of the group around it.
 * The chip does not change its own marks: the group sets selected and active on it in answer to
 * the click.
 */
import { Component, computed, inject, input, model } from '@angular/core';
import { flag } from '../input-transforms';
import { EmitterService } from './emitter.service';

@Component({
  selector: 'selection-group-item',
  template: `
    <button
      type="button"
      [attr.aria-pressed]="!!selected()"
      [attr.aria-disabled]="disabled() || null"
    >
      {{ label() }}
    </button>
  `,
  styleUrl: './selection-group-item.component.scss',
  host: {
    '[class.disabled]': 'disabled()',
    '[class.active]': 'active()',
    '[class.selected]': 'selected()',
    '(click)': 'handleClick()',
  },
})
export class SelectionGroupItemComponent {
  readonly label = input<string | number | null>();
  readonly givenValue = input<string | number | null>(null, { alias: 'value' });
  readonly disabled = input(false, { transform: flag });
  readonly selected = model<boolean | null | undefined>(false);
  /** Marks the item clicked last. */
  readonly active = model<boolean | null | undefined>(false);

  /**
   * Without a given value the label serves as the value. Only null and undefined fall back, so a
   * given 0 stays 0.
   */
  readonly value = computed(() => this.givenValue() ?? this.label() ?? null);

  private readonly emitter = inject<EmitterService<SelectionGroupItemComponent>>(EmitterService);

  protected handleClick(): void {
    // The button carries only aria-disabled and still receives clicks, so this check is what stops
    // them.
    if (!this.disabled()) this.emitter.next(this);
  }
}
