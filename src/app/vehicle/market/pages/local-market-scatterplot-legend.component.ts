/*
 * Draws the key to the scatterplot: three colored dots for the levels, a logo for the platform's
 * own vehicles and a ringed dot for the selected one. It takes no inputs and holds no state that
 * changes.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

/** What the points of the scatterplot mean. */
@Component({
  selector: 'local-market-scatterplot-legend',
  imports: [TranslatePipe],
  template: `
    @for (level of levels; track level.label) {
      <span class="item"
        ><i [style.background]="level.color"></i>{{ level.label | translate }}</span
      >
    }
    <span class="item">
      <img alt="" width="16" src="assets/images/logos/quorvane-logo-16-16.svg" />
      {{ 'quorvaneVehicle' | translate }}
    </span>
    <span class="item"><i class="selected"></i>{{ 'selectedVehicle' | translate }}</span>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1) var(--space-4);
      padding: var(--space-2) 0 var(--space-2) 29px;
      font-size: var(--text-small);
    }

    .item {
      display: flex;
      gap: var(--space-1);
      align-items: center;
    }

    i {
      width: 6px;
      height: 6px;
      border-radius: 50%;
    }

    .selected {
      margin: 3px;
      outline: 1px solid #1569ca;
      outline-offset: 2px;
      background: #1569ca;
    }
  `,
})
export class LocalMarketScatterplotLegendComponent {
  /**
   * Each label is both the translation key and the key by which the loop tracks its items, so
   * labels have to be distinct. The colors are written out here and not read from the plot.
   */
  protected readonly levels = [
    { label: 'high', color: '#bc3e12' },
    { label: 'average', color: '#007a4d' },
    { label: 'low', color: '#e8aa15' },
  ];
}
