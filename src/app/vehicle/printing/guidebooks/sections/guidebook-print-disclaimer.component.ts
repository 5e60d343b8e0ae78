/*
 * Shows the book's disclaimer as one paragraph, which stays blank for undefined or empty text.
 */
import { Component, input } from '@angular/core';

@Component({
  selector: 'guidebook-print-disclaimer',
  template: `<p>{{ disclaimer() }}</p>`,
  styleUrl: './print-section.scss',
})
export class GuidebookPrintDisclaimerComponent {
  readonly disclaimer = input<string | undefined>('');
}
