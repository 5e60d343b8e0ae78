import { Directive, OnInit, input } from '@angular/core';
import { isPositiveNumberText } from '@app/core/utils/texts';

export interface NumbersOnlyConfig {
  isActive?: boolean;
  positiveNumbersOnly?: boolean;
}

/**
 * For codes of digits, such as ZIP codes. Refuses keys that would leave something else than a whole
 * number in the field; the key counts as typed at the end. Pasted text passes, without its blanks.
 */
@Directive({
  selector: '[numbersOnly]',
  host: { '(keypress)': 'handleKeypress($event)', '(paste)': 'handlePaste($event)' },
})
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

  /** The field's length would cut digits off the end for blanks at the start. */
  protected handlePaste(event: ClipboardEvent): void {
    const pasted = event.clipboardData?.getData('text') ?? '';
    const code = pasted.replace(/\s/g, '');
    if (!this.config.isActive || code === pasted) return;
    event.preventDefault();
    document.execCommand('insertText', false, code);
  }
}
