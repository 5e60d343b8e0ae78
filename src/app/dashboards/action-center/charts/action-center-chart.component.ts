/*
 * Frames projected content with a translated heading and description. The slots fix the order as
 * KPIs, chart, table, whatever the order in the parent's template, and content that matches none
 * of them isn't rendered.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

/** The card of one chart or table. */
@Component({
  selector: 'action-center-chart',
  imports: [TranslatePipe],
  template: `
    <h2 [id]="title()">{{ title() | translate }}</h2>
    <p>{{ description() | translate }}</p>
    <ng-content select="[kpis]" />
    <ng-content select="[chart]" />
    <ng-content select="[table]" />
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
      padding: 20px;
      border-radius: 6px;
      background: var(--color-white);
    }

    h2 {
      margin: 0 0 10px;
      font: 14px / 20px var(--font-medium);
    }

    p {
      min-height: 16px;
      margin: 0 0 24px;
      color: var(--color-dark-grey);
      font-size: var(--text-normal);
      line-height: 16px;
    }

    /* Only cards side by side have to line up. */
    @media (max-width: 1439px) {
      p:empty {
        display: none;
      }
    }
  `,
  host: { '[attr.title]': 'null' },
})
export class ActionCenterChartComponent {
  /**
   * A translation key, which also serves untranslated as the id of the heading. The list passes
   * the same key to the table as labelledBy, so the two must stay equal.
   */
  readonly title = input.required<string>();
  readonly description = input<string>();
}
