import { Component } from '@angular/core';
import { PageSectionsComponent } from '@app/vehicle/frame/page-sections.component';

/** The panels in which the vehicle is recorded. */
@Component({
  selector: 'appraisal-details',
  imports: [PageSectionsComponent],
  template: `
    <div class="columns">
      <div class="left"><page-sections place="left" /></div>
      <div class="right">
        <div class="follows"><page-sections place="right" /></div>
      </div>
    </div>
    <page-sections place="below" />
  `,
  styleUrl: './appraisal-details.component.scss',
})
export class AppraisalDetailsComponent {}
