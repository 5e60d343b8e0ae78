/*
 * Shows the choices of a market filter as checkboxes. The base supplies values, choices and state,
 * and a change goes out through emitChange, so one component serves the trim, options and years
 * filters.
 */
import { Component } from '@angular/core';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { MarketChoicesFilterBase } from './market-choices-filter.base';

@Component({
  selector: 'local-market-choices-filter',
  imports: [MultiSelectCheckboxesComponent],
  template: `
    <multi-select-checkboxes
      maxHeight="250px"
      [value]="values()"
      [choices]="choices()"
      [choicesLoading]="choicesLoading()"
      [disabled]="disabled()"
      (onChange)="emitChange($event)"
    />
  `,
})
export class LocalMarketChoicesFilterComponent extends MarketChoicesFilterBase {}
