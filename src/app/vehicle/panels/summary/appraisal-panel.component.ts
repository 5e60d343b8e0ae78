/*
 * Draws the common frame of the summary panels: a header with optional icon, subtitle and price,
 * and below it whatever the parent passes in. View encapsulation is off so that the stylesheet
 * also reaches those passed-in rows, which means its rules apply to the whole page.
 */
import { Component, ViewEncapsulation, input } from '@angular/core';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';

/** The frame of a summary panel. It also styles the rows that the panels put into it. */
@Component({
  selector: 'appraisal-panel',
  imports: [FormattedPriceComponent],
  template: `
    <header>
      @if (icon()) {
        <img alt="" width="24" height="24" [src]="icon()" />
      }
      <div class="headings">
        <h3>{{ title() }}</h3>
        @if (subtitle()) {
          <div class="subtitle">{{ subtitle() }}</div>
        }
      </div>
      @if (price() !== null && price() !== undefined) {
        <formatted-price zeroIsNeutral [price]="price()" />
      }
    </header>
    <div class="appraisal-panel-content"><ng-content /></div>
  `,
  styleUrl: './appraisal-panel.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { '[attr.title]': 'null' },
})
export class AppraisalPanelComponent {
  /**
   * Shares its name with the HTML attribute, so the host removes that attribute; otherwise a title
   * written as plain text would also pop up as a tooltip.
   */
  readonly title = input<string | null>();
  readonly subtitle = input<string | null>();
  /**
   * Null or undefined leaves the price out, while 0 is shown.
   */
  readonly price = input<number | null>();
  readonly icon = input<string | null>();
}
