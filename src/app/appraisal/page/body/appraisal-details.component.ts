import { Component } from '@angular/core';
import { isPainted } from '@app/ui/is-painted';
import { PageSectionsComponent } from '@app/vehicle/frame/page-sections.component';

/** The panels in which the vehicle is recorded. */
@Component({
  selector: 'appraisal-details',
  imports: [PageSectionsComponent],
  template: `
    @if (isHeadDrawn()) {
      <div class="columns">
        <div class="left"><page-sections place="left" /></div>
        <div class="right">
          <div class="follows"><page-sections place="right" /></div>
        </div>
      </div>
      <page-sections place="below" />
    }
  `,
  styleUrl: './appraisal-details.component.scss',
  host: { '[class.awaited]': '!isHeadDrawn()' },
})
export class AppraisalDetailsComponent {
  /** The page's head is painted first: a phone takes a while for each half. */
  protected readonly isHeadDrawn = isPainted();
}
