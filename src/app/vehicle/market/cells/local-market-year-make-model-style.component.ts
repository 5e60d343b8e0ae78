/*
 * Draws year, make and model on one line and the style in smaller grey type below, both cut with
 * an ellipsis when too long. Without a record it draws nothing.
 */
import { Component } from '@angular/core';
import { BaseLocalMarketCell } from './base-local-market-cell';

@Component({
  selector: 'local-market-year-make-model-style',
  template: `
    @if (record()) {
      <div>{{ yearMakeModel() }}</div>
      <div class="style">{{ style() }}</div>
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
      line-height: 16px;
    }

    div {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    .style {
      color: var(--color-dark-grey);
      font-size: var(--text-small);
    }
  `,
})
export class LocalMarketYearMakeModelStyleComponent extends BaseLocalMarketCell {}
