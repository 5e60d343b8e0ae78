import { Component, ElementRef, afterNextRender, inject, input } from '@angular/core';
import type { UiText } from '../ui-text';
import { ErrorDisplayComponent } from './error-display.component';

/**
 * Says at a field why it didn't take what was entered: until somebody goes on elsewhere, and whenever
 * he comes back to the field. It lies above the page: fields stand in rows, tables and boxes that have no
 * room for it.
 */
@Component({
  selector: 'field-refusal',
  imports: [ErrorDisplayComponent],
  template: `<error-display fontSize="var(--text-small)" [text]="text()" />`,
  styles: `
    :host {
      position-area: bottom span-right;
      position-try-fallbacks:
        flip-block,
        flip-inline,
        flip-block flip-inline;
      width: max-content;
      max-width: 280px;
      margin: var(--space-1) 0;
      padding: var(--space-2);
      border: 1px solid var(--color-red);
      border-radius: 4px;
      background: var(--color-white);
      box-shadow: var(--shadow-popup);
      text-transform: none;
    }
  `,
  // It comes while the press that left the field is still down, and goes with the next one.
  host: {
    popover: 'manual',
    '(document:pointerdown)': 'hide($event)',
    '(document:keydown)': 'hide($event)',
  },
})
export class FieldRefusalComponent {
  readonly field = input.required<HTMLElement>();
  readonly text = input<UiText>();

  protected readonly box = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    afterNextRender(() => this.show());
  }

  show(): void {
    this.box.hidePopover?.();
    this.box.showPopover?.({ source: this.field() });
  }

  protected hide({ target }: Event): void {
    if (target !== this.field()) this.box.hidePopover?.();
  }
}
