import { Component } from '@angular/core';
import { AfterPictureDirective } from '@app/ui/after-picture.directive';
import { PageSectionsComponent } from '@app/vehicle/frame/page-sections.component';

/** The panels in which the vehicle is recorded. The head of the page is drawn before them, in two pieces. */
@Component({
  selector: 'appraisal-details',
  imports: [AfterPictureDirective, PageSectionsComponent],
  template: `
    <div *afterPicture="2" class="columns">
      <div class="left"><page-sections place="left" /></div>
      <div *afterPicture class="right">
        <div class="follows"><page-sections place="right" /></div>
      </div>
    </div>
    <page-sections *afterPicture="4" place="below" />
  `,
  styleUrl: './appraisal-details.component.scss',
})
export class AppraisalDetailsComponent {}
