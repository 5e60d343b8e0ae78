/*
 * Prints the standard equipment as one comma-separated paragraph; an empty list joins to an empty
 * string, so the translated 'na' takes its place.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

@Component({
  selector: 'guidebook-print-standard-equipment',
  imports: [TranslatePipe],
  template: `
    <h2>{{ 'guidebook.standardEquipment' | translate }}</h2>
    <p>{{ equipment().join(', ') || ('na' | translate) }}</p>
  `,
  styleUrl: './print-section.scss',
})
export class GuidebookPrintStandardEquipmentComponent {
  readonly equipment = input<readonly string[]>([]);
}
