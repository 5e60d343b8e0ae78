/*
 * Shows a logo at a fixed height with the name beside it; the caller has to supply the address,
 * while a missing name leaves the text empty.
 */
import { Component, input } from '@angular/core';

@Component({
  selector: 'dealer-logo',
  template: `
    <img [src]="logo()" alt="" />
    <span>{{ name() }}</span>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-width: 0;
      font-family: var(--font-medium);
      font-size: 16px;
    }

    img {
      flex: none;
      height: 38px;
    }
  `,
})
export class DealerLogoComponent {
  readonly logo = input.required<string>();
  readonly name = input<string | null>();
}
