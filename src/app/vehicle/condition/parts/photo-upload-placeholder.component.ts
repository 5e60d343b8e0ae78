import { Component } from '@angular/core';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';

/** Holds the place of a photo that is on its way. */
@Component({
  selector: 'photo-upload-placeholder',
  imports: [SimpleSpinnerComponent],
  template: `<simple-spinner />`,
  styles: `
    :host {
      display: grid;
      place-content: center;
      width: 80px;
      height: 60px;
      border: 1px solid var(--color-iron);
      border-radius: 4px;
    }
  `,
})
export class PhotoUploadPlaceholderComponent {}
