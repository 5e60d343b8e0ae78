/*
 * Lays out the leading photos of the report in a grid whose first photo takes the wide column and
 * two rows.
 */
import { Component, inject } from '@angular/core';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { ReportPhotoComponent } from './report-photo.component';
import { initialPhotos } from './report-photos';

/** What stands on paper in place of the photo strip: the cover large, four more beside it. */
@Component({
  selector: 'cr-printed-initial-photos',
  imports: [ReportPhotoComponent],
  template: `
    @for (photo of photos; track photo.imageid) {
      <report-photo [photo]="photo" [subject]="'' + ($index + 1)" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 2fr 1fr 1fr;
      gap: var(--space-2);
      margin: var(--space-3) 0;
    }

    report-photo:first-child {
      display: grid;
      grid-row: span 2;
    }

    report-photo:first-child ::ng-deep a {
      height: auto;
      min-height: 248px;
    }
  `,
})
export class CrPrintedInitialPhotosComponent {
  /**
   * Cover first, damages left out, at most five. This is a snapshot from creation: photos added
   * later are not in it, and without an appraisal it is empty.
   */
  protected readonly photos = initialPhotos(inject(AppraisalStore).getState().appraisal);
}
