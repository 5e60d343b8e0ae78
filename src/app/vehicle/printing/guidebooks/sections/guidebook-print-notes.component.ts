/*
 * Prints the notes of a vehicle under a heading; null or empty notes give way to the translated
 * 'na', and line breaks in the text are kept.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

@Component({
  selector: 'guidebook-print-notes',
  imports: [TranslatePipe],
  template: `
    <h2>{{ 'printGuidebook.notes' | translate }}</h2>
    <p class="text">{{ notes() || ('na' | translate) }}</p>
  `,
  styleUrl: './print-section.scss',
  styles: `
    .text {
      white-space: pre-line;
    }
  `,
})
export class GuidebookPrintNotesComponent {
  readonly notes = input<string | null>('');
}
