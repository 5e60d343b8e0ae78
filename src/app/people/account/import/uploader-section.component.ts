/*
 * Puts a translated label above whatever the parent places inside the element. It knows nothing
 * about the field it labels, so any kind of input, or several together, can be projected into it.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import type { UiText } from '@app/ui/ui-text';

/** One labelled part of the import form. */
@Component({
  selector: 'uploader-section',
  imports: [TranslationComponent],
  template: `
    <translation class="label" [t]="label()" />
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
    }

    .label {
      display: block;
      margin-bottom: 4px;
      font: 12px / 16px var(--font-medium);
    }
  `,
})
export class UploaderSectionComponent {
  readonly label = input<UiText>();
}
