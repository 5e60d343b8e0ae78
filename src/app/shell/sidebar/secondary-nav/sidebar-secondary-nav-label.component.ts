/*
 * Shows a translated heading for sidebar rows, or nothing at all: a null or empty label leaves out
 * the span, and with it the padding.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

@Component({
  selector: 'sidebar-secondary-nav-label',
  imports: [TranslatePipe],
  template: `
    @if (label()) {
      <span>{{ label() | translate }}</span>
    }
  `,
  styles: `
    span {
      display: block;
      padding: 8px 12px 4px;
      color: var(--color-gray);
      font-size: 11px;
      font-weight: 600;
      letter-spacing: 0.04em;
      text-transform: uppercase;
    }
  `,
})
export class SidebarSecondaryNavLabelComponent {
  readonly label = input<string | null>(null);
}
