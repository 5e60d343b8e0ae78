/*
 * Sets up the shared figures table with four columns, a text, two counts and a percentage, and
 * lets its rows expand.
 */
import { Component } from '@angular/core';
import { CellFormat, FiguresTableBase, figuresTableImports } from './figures-table.base';

@Component({
  selector: 'acquisition-win-rate',
  imports: figuresTableImports,
  templateUrl: './figures-table.html',
  styleUrl: './figures-table.scss',
})
export class AcquisitionWinRateComponent extends FiguresTableBase {
  protected readonly formats: readonly CellFormat[] = ['text', 'count', 'count', 'percent'];
  protected override readonly canExpand = true;
}
