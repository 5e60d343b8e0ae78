import { Directive, OnInit, input } from '@angular/core';
import { isPositiveNumberText } from '@app/core/utils/texts';

export interface NumbersOnlyConfig {
  isActive?: boolean;
  positiveNumbersOnly?: boolean;
}

/**
 * Refuses keys that would leave something else than a whole number in the field. The key counts as
 * typed at the end; pasted text passes.
 */
@Directive({ selector: '[numbersOnly]', host: { '(keypress)': 'handleKeypress($event)' } })
export class NumbersOnlyDirective implements OnInit {
  readonly initialConfig = input<NumbersOnlyConfig | string | null | undefined>(undefined, {
    alias: 'numbersOnly',
  });

  private config: NumbersOnlyConfig = { isActive: false };

  ngOnInit(): void {
    const given = this.initialConfig();
    if (!given) return;
    const config = typeof given === 'string' ? JSON.parse(given.replaceAll("'", '"')) : given;
    this.config = { isActive: true, ...config };
  }

  protected handleKeypress(event: KeyboardEvent): void {
    if (!this.config.isActive) return;
    const text = (event.target as HTMLInputElement).value + event.key;
    const isAllowed = this.config.positiveNumbersOnly
      ? isPositiveNumberText(text)
      : /^-?\d*$/.test(text);
    if (!isAllowed) event.preventDefault();
  }
}
