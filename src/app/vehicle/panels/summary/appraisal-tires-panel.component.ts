/*
 * Turns tire and wheel data into rows for two grids, one for tread and one for wheel damage. In
 * both, a row has one cell per wheel, filled where that row applies, and a total. The order of the
 * location lists fixes the columns, and null marks an empty cell. Kinds of wheel damage that
 * weren't found are collected for the line of unselected items.
 */
import { Component, computed, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { TireLocation, WheelLocation } from '@app/vehicle/record/model/codes';
import { addDollars } from '@app/vehicle/record/pricing/money';
import { AppraisalPanelDamageListComponent } from './appraisal-panel-damage-list.component';
import { AppraisalPanelUnselectedItemsComponent } from './appraisal-panel-unselected-items.component';
import { AppraisalPanelComponent } from './appraisal-panel.component';

/**
 * A row of either grid. The position in amounts stands for a wheel, in the order of TIRES or
 * WHEELS.
 */
interface GridRow {
  title: string;
  /** By wheel; null where nothing was found. */
  amounts: (number | null)[];
  total: number;
  /**
   * An amount of 0 counts as found; just a row of nothing but nulls doesn't.
   */
  isFound: boolean;
}

/**
 * Taken from the code lists, so the columns follow the order in which the locations are declared
 * there.
 */
const TIRES = Object.values(TireLocation);
const WHEELS = Object.values(WheelLocation);

/** Tread and damages of the four wheels, in two grids. */
@Component({
  selector: 'appraisal-tires-panel',
  imports: [
    AppraisalPanelComponent,
    AppraisalPanelDamageListComponent,
    AppraisalPanelUnselectedItemsComponent,
    FormattedPriceComponent,
    TranslatePipe,
  ],
  templateUrl: './appraisal-tires-panel.component.html',
  styleUrl: './appraisal-tires-panel.component.scss',
})
export class AppraisalTiresPanelComponent extends BaseComponent {
  protected readonly state = inject(DisclosuresStore).selectSignal(({ tires }) => tires);
  /**
   * Translation keys for the column heads, in the same order as the cells of the tread rows.
   */
  protected readonly heads = TIRES.map((location) => `${location}Abbr`);

  protected readonly treadRows = computed<GridRow[]>(() => {
    const { tireSizeAdjustments, tiresValues } = this.state();
    // Copied before reversing, because reverse works in place and would reorder the array held in
    // the store.
    return [...tireSizeAdjustments].reverse().map(({ size, value, adjustment }) => {
      // A tire belongs to the row whose value equals its own. If the first and third tires match a
      // row with an adjustment of -50, its cells are -50, null, -50, null.
      const amounts = TIRES.map((tire) => (tiresValues[tire] === value ? adjustment : null));
      return toRow(size, amounts, addDollars(...amounts));
    });
  });
  protected readonly wheelRows = computed<GridRow[]>(() => {
    const { wheelDamageAdjustments, wheelDefects } = this.state();
    return wheelDamageAdjustments.map(({ fault }) => {
      // A row gathers the damages of one fault, and the cells then pick theirs by location. A
      // fault without damages still gets a row, with null in all its cells.
      const damages = wheelDefects.filter(({ issue }) => issue === fault);
      const amounts = WHEELS.map(
        (wheel) => damages.find(({ location }) => location === wheel)?.amt ?? null,
      );
      // The total is taken from the damages themselves, not from the cells.
      return toRow(fault, amounts, addDollars(...damages.map(({ amt }) => amt)));
    });
  });
  /**
   * Names the wheel faults whose row is empty; tread rows aren't considered.
   */
  protected readonly unselectedWheelItems = computed(() =>
    this.wheelRows()
      .filter(({ isFound }) => !isFound)
      .map(({ title }) => title),
  );
}

/**
 * Declared below the class but called when the rows are computed, by which time the module has
 * finished loading.
 */
const toRow = (title: string, amounts: (number | null)[], total: number): GridRow => ({
  title,
  amounts,
  total,
  isFound: amounts.some((amount) => amount !== null),
});
