/*
 * Sets up the shared figures table with five columns: a text, two counts, a percentage and
 * dollars. Its rows don't expand, as in the base.
 */
import { Component } from '@angular/core';
import { CellFormat, FiguresTableBase, figuresTableImports } from './figures-table.base';

@Component({
  selector: 'obd-utilization',
  imports: figuresTableImports,
  templateUrl: './figures-table.html',
  styleUrl: './figures-table.scss',
})
export class ObdUtilizationComponent extends FiguresTableBase {
  protected readonly formats: readonly CellFormat[] = [
    'text',
    'count',
    'count',
    'percent',
    'dollars',
  ];
}
