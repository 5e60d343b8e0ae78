/*
 * Connects the year range select to the choices store. The offered years and the chosen range come
 * from the store, and a change goes straight back to it, so no copy is held here.
 */
import { Component, inject, input } from '@angular/core';
import { toStringOrNull } from '@app/core/utils/texts';
import {
  YearRangeSelectComponent,
  YearRangeValue,
} from '@app/ui/forms/inputs/selects/year-range-select.component';
import { flag } from '@app/ui/input-transforms';
import { RuleVehicleChoicesStore } from '../store/rule-vehicle-choices.store';

@Component({
  selector: 'rule-vehicle-set-builder-year-select',
  imports: [YearRangeSelectComponent],
  template: `
    <year-range-select
      [range]="state().range"
      [choices]="state().years"
      [disabled]="disabled()"
      (onChange)="setRange($event)"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class RuleVehicleSetBuilderYearSelectComponent {
  readonly disabled = input(false, { transform: flag });

  private readonly ymmtStore = inject(RuleVehicleChoicesStore);

  protected readonly state = this.ymmtStore.selectSignal(({ years, selections }) => ({
    years,
    range: selections.yearRange,
  }));

  /**
   * Sends both bounds in one call, so the store never holds a new minimum beside an old maximum.
   * An open bound is passed as null.
   */
  protected setRange({ min, max }: YearRangeValue): void {
    this.ymmtStore.setYearRange({ min: toStringOrNull(min), max: toStringOrNull(max) });
  }
}
