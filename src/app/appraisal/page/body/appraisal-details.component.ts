import { Component } from '@angular/core';
import { picturesPainted } from '@app/ui/is-painted';
import { PageSectionsComponent } from '@app/vehicle/frame/page-sections.component';

/** The panels in which the vehicle is recorded. */
@Component({
  selector: 'appraisal-details',
  imports: [PageSectionsComponent],
  template: `
    @if (pictures() > 1) {
      <div class="columns">
        <div class="left"><page-sections place="left" /></div>
        @if (pictures() > 2) {
          <div class="right">
            <div class="follows"><page-sections place="right" /></div>
          </div>
        }
      </div>
    }
    @if (pictures() > 3) {
      <page-sections place="below" />
    }
  `,
  styleUrl: './appraisal-details.component.scss',
  host: { '[class.awaited]': 'pictures() < 4' },
})
export class AppraisalDetailsComponent {
  /** The head of the page takes two, then come the panels: a phone is busy for a while with each. */
  protected readonly pictures = picturesPainted(4);
}
